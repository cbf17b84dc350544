using Content;
using Formats;

namespace ContentTests;

/// <summary>A project folder of its own with a few sources, and what the builder makes of them.</summary>
internal sealed class TestProject : IDisposable
{
    public static readonly string RealRoot = Workspace.FindRoot(AppContext.BaseDirectory);

    public TestProject()
    {
        Root = Directory.CreateTempSubdirectory("content").FullName;
        Copy("config");
        Config.Current = Config.Load(Path.Combine(Root, Config.DefaultPath));
    }

    public string Root { get; }

    /// <summary>Jobs that the last build ran.</summary>
    public int Ran { get; private set; }

    public TestProject Write(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    public TestProject Write(string path, byte[] bytes)
    {
        var full = Path.Combine(Root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full, bytes);
        return this;
    }

    /// <summary>Takes over a file or folder of the real project.</summary>
    public TestProject Copy(params string[] paths)
    {
        foreach (var path in paths)
        {
            var full = Path.Combine(RealRoot, path);
            var files = File.Exists(full) ? [full] : Directory.GetFiles(full, "*", SearchOption.AllDirectories);
            foreach (var file in files)
                Write(Path.GetRelativePath(RealRoot, file), File.ReadAllBytes(file));
        }
        return this;
    }

    /// <summary>Replaces a piece of a source, which must be there.</summary>
    public void Edit(string path, string before, string after)
    {
        var text = File.ReadAllText(Path.Combine(Root, path));
        Assert.Contains(before, text);
        var at = text.IndexOf(before, StringComparison.Ordinal);
        Write(path, text[..at] + after + text[(at + before.Length)..]);
    }

    /// <summary>The faults as "path(line) name: text".</summary>
    public string[] Build(params Step[] steps)
    {
        var builder = new Builder(new Workspace(Root));
        var errors = builder.Run(steps, check: true);
        Ran = builder.Ran;
        return [.. errors.Select(error => $"{error.Path}({error.Line}) {error.Name}: {error.Message}")];
    }

    public string Result(string path) => Path.Combine(Root, "artifacts", "content", path);

    public void Dispose() => Directory.Delete(Root, recursive: true);
}

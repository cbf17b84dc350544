using Content;
using Content.Layouts;
using Content.Pictures;

namespace ContentTests;

/// <summary>A project folder of its own with a few sources, gone after the test.</summary>
public sealed class Sources : IDisposable
{
    public const string Shapes = """
        <svg xmlns="http://www.w3.org/2000/svg">
        <symbol id="Dot" viewBox="0 0 8 4"><rect width="8" height="4" fill="$ink"/></symbol>
        <symbol id="N$n" viewBox="0 0 6 8" data-each="n=00 | n=01 | n=02 | n=03 | n=04 | n=05 | n=06 | n=07 | n=08 | n=09 | n=10 | n=11"><rect width="6" height="8"/></symbol>
        </svg>
        """;

    readonly string root_ = Directory.CreateTempSubdirectory("content").FullName;

    public Sources()
    {
        Write("Game.slnx", "");
        Write("content/palette.txt", "ink = #4a2b3a\nwhite = #ffffff\n");
        Write("content/layout/styles.txt", "fx slide In 0..2 x -4>0 lin\n");
        Write("content/ui/Shapes.svg", Shapes);
    }

    public Workspace Workspace => new(root_);

    public void Write(string path, string text)
    {
        var full = Path.Combine(root_, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full));
        File.WriteAllText(full, text);
    }

    /// <summary>The file of a layout and the faults found in it.</summary>
    public (byte[] Bytes, string Faults) Compile(string name, string text)
    {
        Write($"content/layout/{name}.txt", text);
        var work = new Work(Workspace);
        var palette = Palette.Read(work);
        var file = LayoutCompiler.Compile(work, $"content/layout/{name}.txt", palette, AtlasPlan.Read(work).Table(work, palette));
        return (file.Write(), string.Join('\n', work.Errors.Select(e => $"{Path.GetFileName(e.Path)}({e.Line}) {e.Name}: {e.Message}")));
    }

    public void Dispose() => Directory.Delete(root_, recursive: true);
}

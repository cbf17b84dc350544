namespace Content;

/// <summary>The content builder: text sources in, game files and identifier tables out.</summary>
public static class Program
{
    const string Usage = """
        content build                           builds what has changed
        content check                           the same, and looks for everything that leads nowhere
        content number                          gives new assets their numbers in content/ids.txt
        content preview NAME [MARKER FRAME]     draws one frame of a layout into a PNG file
        options: --root DIR  --out DIR  --config FILE
        """;

    public static int Main(string[] args)
    {
        var words = new List<string>(args);
        var root = Option(words, "--root") ?? Workspace.FindRoot(AppContext.BaseDirectory);
        var workspace = new Workspace(root, Option(words, "--out"), Option(words, "--config"));
        return words switch
        {
            ["build"] => Build(workspace, check: false),
            ["check"] => Build(workspace, check: true),
            _ => Help(),
        };
    }

    static int Build(Workspace workspace, bool check)
    {
        var errors = new Builder(workspace).Run(check: check);
        foreach (var error in errors)
            Console.Error.WriteLine($"{workspace.Full(error.Path)}({error.Line}): error {error.Name}: {error.Message}");
        return errors.Count == 0 ? 0 : 1;
    }

    static int Help()
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }

    static string Option(List<string> words, string name)
    {
        var at = words.IndexOf(name);
        if (at < 0 || at + 1 >= words.Count)
            return null;
        var value = words[at + 1];
        words.RemoveRange(at, 2);
        return value;
    }
}

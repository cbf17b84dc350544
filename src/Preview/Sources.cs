namespace Preview;

/// <summary>
/// What the content builder has made, and what the "show" and "screen" lines of the layouts put in place of the game's
/// code.
/// </summary>
public sealed class Sources
{
    readonly Dictionary<string, List<(string Layer, string What)>> fills = [];
    readonly Dictionary<string, string[]> screens = [];
    readonly Dictionary<string, Qv.Atlas> atlases = [];

    Sources(string root)
    {
        Root = root;
        var layouts = Path.Combine(root, "content", "layout");
        foreach (var path in Directory.EnumerateFiles(layouts, "*.txt", SearchOption.AllDirectories)) ReadLayout(path);
    }

    /// <summary>The project's folder.</summary>
    public string Root { get; }

    public static Sources Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Game.slnx"))) return new(folder.FullName);
        throw new InvalidDataException("the program does not lie in the project");
    }

    /// <summary>The layouts of a screen, back to front; a single layout is a screen of its own.</summary>
    public string[] Screen(string name) => screens.GetValueOrDefault(name) ?? [name];

    public IEnumerable<(string Layer, string What)> Fills(string layout) => fills.GetValueOrDefault(layout) ?? [];

    /// <summary>A player for a layout, with the atlases that its source names.</summary>
    public Qv.AePlayer Layout(string name)
    {
        var source = Directory.EnumerateFiles(
            Path.Combine(Root, "content", "layout"), name + ".txt", SearchOption.AllDirectories)
            .FirstOrDefault()
            ?? throw new InvalidDataException($"there is no layout {name}");
        var head = File.ReadLines(source)
            .First(line => line.StartsWith("ae ", StringComparison.Ordinal))
            .Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return Qv.AePlayer.Create(
            Item("Ae", name), [.. head.Skip(3).TakeWhile(word => word != "#").Select(Atlas)], false);
    }

    public Qv.Atlas Atlas(string name) =>
        atlases.TryGetValue(name, out var known) ? known : atlases[name] = Qv.Atlas.Create(Item("Atlas", name));

    /// <summary>"ATLAS/SPRITE", or "FOLDER/PICTURE" for a folder of one-picture atlases.</summary>
    public Qv.Atlas.Texture Sprite(string path)
    {
        if (File.Exists(PathOf("Atlas", path, ".bytes"))) return Atlas(path)[0];
        var slash = path.LastIndexOf('/');
        return Atlas(path[..slash])[path[(slash + 1)..]];
    }

    public byte[] Item(string kind, string name, string extension = ".bytes")
    {
        var file = PathOf(kind, name, extension);
        return File.Exists(file)
            ? File.ReadAllBytes(file)
            : throw new InvalidDataException($"the content builder has made no {kind} {name}");
    }

    void ReadLayout(string path)
    {
        var own = fills[Path.GetFileNameWithoutExtension(path)] = [];
        foreach (var line in File.ReadLines(path))
        {
            var words = line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words is ["show", var layer, var what]) own.Add((layer, what));
            else if (words is ["screen", var name, var layouts])
                screens[name] = layouts.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        }
    }

    string PathOf(string kind, string name, string extension) =>
        Path.Combine(Root, "artifacts", "content", "items", kind, name + extension);
}

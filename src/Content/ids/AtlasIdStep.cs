using Formats;

namespace Content.Ids;

/// <summary>
/// Writes one class for each atlas, by which the game addresses its sprites, and one for each folder of one-picture
/// atlases.
/// </summary>
public sealed class AtlasIdStep : Step
{
    const string Wanted = "content/sprites.txt", Atlases = "items/Atlas";

    public override IEnumerable<Type> After => [typeof(AssetStep)];

    public override IEnumerable<string> Code => ["Formats/atlas"];

    public override IEnumerable<Job> Jobs(Workspace workspace) =>
        workspace.Files(Atlases).Select(path => new Job(path, work => WriteAtlas(work, path)))
            .Append(new Job("folders", WriteFolders))
            .Append(new Job("wanted", WriteWanted));

    /// <summary>
    /// An atlas in a folder has a class only when it holds more than the one picture that the folder's class counts.
    /// </summary>
    static void WriteAtlas(Work work, string path)
    {
        var name = Path.ChangeExtension(path[(Atlases.Length + 1)..], null);
        var sprites = AtlasFile.Read(work.Read(path)).Sprites.Select(sprite => sprite.Name).ToList();
        if (name.Contains('/') && sprites.Count == 1)
            return;
        name = name.Replace("/", "");
        if (ReadWanted(work).TryGetValue(name, out var wanted)
            && wanted.Sprites.Except(sprites).ToArray() is { Length: > 0 } missing)
            work.Error(Wanted, wanted.Line, "sprite", $"the atlas {name} lacks {string.Join(" ", missing)}");
        Write(work, name, path, sprites);
    }

    /// <summary>
    /// Each picture is the only sprite of its own atlas; its number here only counts the folder's pictures.
    /// </summary>
    static void WriteFolders(Work work)
    {
        var file = new CodeFile(Atlases, "AtlasId");
        foreach (var folder in work.Files(Atlases)
            .Select(path => path.Split('/'))
            .Where(parts => parts.Length == 4)
            .GroupBy(parts => parts[2], parts => Path.GetFileNameWithoutExtension(parts[3])))
            file.Class(folder.Key, Numbered(folder));
        work.Write("code/AtlasId.Folders.cs", file.ToString());
    }

    static void WriteWanted(Work work)
    {
        var drawn = work.Files(Atlases).Select(Path.GetFileNameWithoutExtension).ToHashSet();
        foreach (var (name, wanted) in ReadWanted(work).Where(atlas => !drawn.Contains(atlas.Key)))
            Write(work, name, Wanted, wanted.Sprites);
    }

    static void Write(Work work, string name, string source, IEnumerable<string> sprites)
    {
        var file = new CodeFile(source, "AtlasId");
        file.Class(name, Numbered(sprites));
        work.Write($"code/AtlasId.{name}.cs", file.ToString());
    }

    /// <summary>In the order of the atlas file: by upper-cased names.</summary>
    static IEnumerable<(string, int)> Numbered(IEnumerable<string> names) =>
        names.OrderBy(name => name.ToUpperInvariant(), StringComparer.Ordinal).Select((name, index) => (name, index));

    static Dictionary<string, (int Line, List<string> Sprites)> ReadWanted(Work work)
    {
        var atlases = new Dictionary<string, (int Line, List<string> Sprites)>();
        List<string>? sprites = null;
        foreach (var (line, text) in work.Lines(Wanted).Where(line => line.Text.Length > 0 && line.Text[0] != '#'))
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.FirstOrDefault(word => !CodeFile.IsName(word)) is { } odd)
                throw new SourceError(Wanted, line, "name", $"{odd} is no name: use letters, digits and \"_\"");
            if (text[0] != ' ' && !atlases.TryAdd(words[0], (line, sprites = [])))
                throw new SourceError(Wanted, line, "name", $"{words[0]} stands here a second time");
            sprites!.AddRange(words.Skip(text[0] == ' ' ? 0 : 1));
        }
        return atlases;
    }
}

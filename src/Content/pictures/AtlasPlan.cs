using System.IO.Enumeration;
using Content.Figures;

namespace Content.Pictures;

/// <summary>
/// Says which sprites go into which atlas. The game loads one atlas for a screen, and screens share sprites:
/// the files in content/atlas list them; a sheet that none of them names is an atlas of its own.
/// </summary>
public sealed class AtlasPlan
{
    public const string Folder = "content/atlas";

    /// <summary>Not a sheet but the characters of the game, each in a pose.</summary>
    const string People = "People";

    static readonly string[] Folders = ["content/bg", "content/chara", "content/icon", "content/ui"];

    /// <summary>One atlas, or with <paramref name="Each"/> a folder of one-picture atlases.</summary>
    /// <param name="Whole">Each of these pictures fills its texture.</param>
    public sealed record Entry(string Name, bool Each, List<Part> Parts, bool Whole = false);

    /// <summary>The sprites that an atlas takes from one sheet, and the line that says so.</summary>
    public sealed record Part(string Sheet, List<string> Sprites, string Path, int Line)
    {
        public SourceError Wrong(string why) => new(Path, Line, "sprite", why);
    }

    readonly Dictionary<string, string> sheets = [];
    readonly Dictionary<string, Entry> entries = [];

    public IReadOnlyCollection<Entry> Entries => entries.Values;

    public static AtlasPlan Read(Work work)
    {
        var plan = new AtlasPlan();
        foreach (var path in Folders.SelectMany(folder => work.Files(folder, "*.svg"))
            .Where(path => !path.EndsWith("/parts.svg", StringComparison.Ordinal)))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (!plan.sheets.TryAdd(name, path))
                throw new SourceError(path, 1, "atlas", $"two sheets are called {name}");
        }
        var used = new HashSet<string>();
        foreach (var path in work.Files(Folder, "*.txt")) plan.ReadList(work, path, used);
        used.UnionWith(plan.entries.Values.SelectMany(entry => entry.Parts).Select(part => part.Sheet));
        foreach (var sheet in plan.sheets.Keys.Where(sheet => !used.Contains(sheet)))
        {
            // A list may add to the atlas that a sheet of the same name makes.
            plan.entries.TryAdd(sheet, new(sheet, false, []));
            plan.entries[sheet].Parts.Add(new(sheet, ["*"], plan.sheets[sheet], 1));
        }
        return plan;
    }

    /// <summary>All that the lists say about an atlas, as one text that changes when they do.</summary>
    public string Describe(Entry entry) => $"{entry.Each} {entry.Whole}" + string.Concat(entry.Parts.Select(
        part => $" {sheets.GetValueOrDefault(part.Sheet)}: {string.Join(' ', part.Sprites)}"));

    /// <summary>
    /// The drawings of an atlas in the order of its sprite table, or null when there is no such atlas.
    /// </summary>
    public List<Drawing>? Drawings(Work work, string atlas, Palette palette)
    {
        if (!entries.TryGetValue(atlas, out var entry)) return null;
        var found = new SortedDictionary<string, Drawing>(Comparer<string>.Create(AtlasPacker.Compare));
        var origins = new Dictionary<string, string>();
        foreach (var part in entry.Parts)
        {
            var (sheet, wanted, _, _) = part;
            if (sheet == People)
            {
                foreach (var drawing in wanted.Select(word => Person(work, word, part, palette)))
                    found.TryAdd(drawing.Name, drawing);
                continue;
            }
            var drawings = SvgSheet.Read(work, sheets[sheet], palette);
            foreach (var pattern in wanted)
            {
                var matching = Matching(drawings, pattern);
                if (matching.Count == 0)
                    throw part.Wrong($"the atlas {atlas} wants {pattern}, but {sheets[sheet]} has no such sprite");
                foreach (var drawing in matching)
                {
                    if (found.TryAdd(drawing.Name, drawing)) origins[drawing.Name] = sheet;
                    else if (origins.GetValueOrDefault(drawing.Name) != sheet)
                        throw part.Wrong($"the atlas {atlas} gets two sprites called {drawing.Name}");
                }
            }
        }
        return [.. found.Values];
    }

    /// <summary>The same with the sprites that layouts take from the kit.</summary>
    public List<Drawing>? Drawings(Work work, string atlas, Palette palette, IEnumerable<string> named) =>
        Drawings(work, atlas, palette) is { } own
            ? Kit.Complete(own, named, sheet => Sheet(work, sheet, palette))
            : null;

    /// <summary>All drawings of one sheet, or null when there is no such sheet.</summary>
    public List<Drawing>? Sheet(Work work, string sheet, Palette palette) =>
        sheets.TryGetValue(sheet, out var path) ? SvgSheet.Read(work, path, palette) : null;

    /// <summary>Names and boxes of any atlas's sprites; null when there is no such atlas.</summary>
    public Func<string, SpriteTable?> Table(Work work, Palette palette, ILookup<string, string>? named = null) =>
        atlas => Drawings(work, atlas, palette, named?[atlas] ?? []) is { } drawings
            ? new(atlas, drawings.Select(d => (d.Name, d.Width, d.Height)))
            : null;

    // "Tab*" takes sprites as they are; "TabButton=Tab_300x92" takes one, at that size and under another name.
    static List<Drawing> Matching(List<Drawing> sheet, string pattern)
    {
        if (pattern.Split('=') is [var name, var sprite]) return Kit.Pick(sheet, sprite, name);
        var matching = sheet.FindAll(d => FileSystemName.MatchesSimpleExpression(pattern, d.Name, ignoreCase: false));
        return matching.Count > 0 ? matching : Kit.Pick(sheet, pattern, pattern);
    }

    // "1001_wave" is that character in that pose, "1001_wave_120" the same at 120 %.
    static Drawing Person(Work work, string word, Part part, Palette palette)
    {
        var size = word.Split('_').ElementAtOrDefault(2) ?? "100";
        if (Body.Find(work, word, palette) is not var (body, pose) || !int.TryParse(size, out var percent))
            throw part.Wrong($"{word} is no character in a pose");
        return body.Document("Chara" + string.Join('_', word.Split('_')[..2]), body.Standing(pose), percent / 100f);
    }

    // "atlas NAME SHEET: SPRITE SPRITE ... SHEET: ..."; a line that begins with a blank goes on with the one before.
    // Several lists may name one atlas: it then holds the sprites of all.
    void ReadList(Work work, string path, HashSet<string> parts)
    {
        Entry? entry = null;
        List<string>? sprites = null;
        foreach (var (number, line) in work.Lines(path))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            SourceError Wrong(string why) => new(path, number, "atlas", $"{why}: {line.Trim()}");
            if (words[0] == "parts")
            {
                if (words.FirstOrDefault(word => word != "parts" && !sheets.ContainsKey(word)) is { } odd)
                    throw Wrong($"there is no sheet {odd}");
                parts.UnionWith(words);
                continue;
            }
            var rest = words.AsEnumerable();
            if (!char.IsWhiteSpace(line[0]))
            {
                // An atlas may be made of nothing but what layouts take from the kit.
                if (words is not (["atlas", _, ..] or ["each" or "whole", _, _, ..]))
                    throw Wrong("a line begins with atlas NAME, or with each FOLDER or whole FOLDER and a sheet");
                var each = words[0] != "atlas";
                entries.TryAdd(words[1], new(words[1], each, [], words[0] == "whole"));
                entry = entries[words[1]];
                if (entry.Each != each) throw Wrong($"{entry.Name} is both an atlas and a folder");
                rest = words.Skip(2);
                sprites = null;
            }
            foreach (var word in rest)
            {
                if (word.EndsWith(':'))
                {
                    if (word[..^1] != People && !sheets.ContainsKey(word[..^1]))
                        throw Wrong($"there is no sheet {word[..^1]}");
                    entry!.Parts.Add(new(word[..^1], sprites = [], path, number));
                }
                else (sprites ?? throw Wrong("a sheet and a colon come before its sprites")).Add(word);
            }
        }
    }
}

using Content.Pictures;
using Formats;

namespace Content.Templates;

/// <summary>
/// Object templates as text: "object PATH atlas SHEET" begins one, each line after it is a part.
/// With "each n=1 c=shu | n=2 c=ai" behind it, the object is made once for each variant, and $n and $c stand for its
/// values.
/// </summary>
public sealed class TemplateSource(Palette palette)
{
    public sealed record Template(
        string Path, string Sheet, SourceLine Line, List<TemplateFile.Part> Parts, (float X, float Y) Scale,
        bool SharedSeed);

    static readonly Dictionary<string, TemplateFile.PartKind> Kinds = new()
    {
        ["burst"] = TemplateFile.PartKind.Particles,
        ["stream"] = TemplateFile.PartKind.Particles,
        ["quad"] = TemplateFile.PartKind.Quad,
        ["line"] = TemplateFile.PartKind.Line,
        ["touch"] = TemplateFile.PartKind.Touch,
    };

    public static List<Template> Read(Work work, string path, Palette palette)
    {
        var source = new TemplateSource(palette);
        var templates = new List<Template>();
        var blocks = new List<List<(int Number, string Text)>>();
        foreach (var line in work.Lines(path))
        {
            if (line.Text.StartsWith("object ", StringComparison.Ordinal)) blocks.Add([]);
            if (blocks.Count > 0) blocks[^1].Add(line);
            else if (new SourceLine(path, line.Number, line.Text) is { Words.Length: > 0 } odd)
                throw odd.Wrong("object", "an object comes first");
        }
        foreach (var block in blocks)
            foreach (var variant in Variants(block[0].Text))
            {
                var lines = block.Select(line => new SourceLine(path, line.Number, source.Fill(path, line, variant)));
                templates.Add(source.ReadBlock(lines));
            }
        return templates;
    }

    static IEnumerable<Dictionary<string, string>> Variants(string head)
    {
        var at = head.IndexOf(" each ", StringComparison.Ordinal);
        return at < 0
            ? [[]]
            : head[(at + 6)..].Split('|').Select(variant => variant.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(pair => pair.Split('=', 2)).ToDictionary(pair => pair[0], pair => pair[^1]));
    }

    string Fill(string path, (int Number, string Text) line, Dictionary<string, string> variant)
    {
        try { return palette.Expand(line.Text, variant); }
        catch (Palette.UnknownToken e)
        {
            throw new SourceError(path, line.Number, "object", $"{e.Message}: {line.Text.Trim()}");
        }
    }

    Template ReadBlock(IEnumerable<SourceLine> block)
    {
        var lines = block.Where(line => line.Words.Length > 0).ToList();
        var head = lines[0];
        if (head.Words is not [_, var path, "atlas", var sheet, .. var rest])
            throw head.Wrong("object", "an object is written as object PATH atlas SHEET");
        var options = new PartOptions(head, rest.TakeWhile(word => word != "each"));
        var scale = head.Pair(options.Take("scale", "1x1"), "x");
        var sorting = ReadSorting(head, options, ("Default", 0));
        var sharedSeed = options.Flag("sameseed");
        options.CheckAllTaken();
        return new(path, sheet, head, [.. lines.Skip(1).Select(line => ReadPart(line, sorting))], scale, sharedSeed);
    }

    static (string Layer, int Order) ReadSorting(SourceLine line, PartOptions options, (string Layer, int Order) usual)
    {
        var layer = options.Take("layer", usual.Layer);
        if (layer is not ("Back" or "Default")) throw line.Wrong("option", "a layer is Back or Default");
        return (layer, (int)options.Number("order", usual.Order));
    }

    TemplateFile.Part ReadPart(SourceLine line, (string Layer, int Order) sorting)
    {
        if (!Kinds.TryGetValue(line.Words[0], out var kind))
            throw line.Wrong("object", "a part is a burst, a stream, a quad, a line or a touch");
        var options = new PartOptions(line, line.Words.Skip(1));
        var plain = options.Plain;
        var part = new TemplateFile.Part { Kind = kind };
        if (kind == TemplateFile.PartKind.Touch)
        {
            part.Name = "Touch";
            (part.Width, part.Height) = line.Pair(plain.FirstOrDefault() ?? "", "x");
            plain = plain[1..];
        }
        else
        {
            if (plain.Length < 2) throw line.Wrong("object", "a part has a name and a sprite");
            part.Name = plain[0];
            part.Sprite = plain[1];
            plain = plain[2..];
            (part.SortingLayer, part.SortingOrder) = ReadSorting(line, options, sorting);
        }
        var place = plain.Select(line.Number).Concat([0f, 0f, 0f]).ToArray();
        part.X = place[0];
        part.Y = place[1];
        part.Z = place[2];
        if (kind == TemplateFile.PartKind.Quad)
            (part.Width, part.Height) = line.Pair(options.Take("size", "100x100"), "x");
        if (kind == TemplateFile.PartKind.Line) part.Width = options.Number("width", 10);
        if (kind is TemplateFile.PartKind.Quad or TemplateFile.PartKind.Line) ReadPicture(line, options, part);
        if (kind == TemplateFile.PartKind.Particles) part.Particles = ReadEmitter(line, options);
        options.CheckAllTaken();
        return part;
    }

    static void ReadPicture(SourceLine line, PartOptions options, TemplateFile.Part part)
    {
        part.Tint = options.Flag("tint");
        part.Repeat = options.Flag("repeat");
        part.Whole = options.Flag("whole") || part.Repeat || part.Kind == TemplateFile.PartKind.Line;
        if (!part.Whole) return;
        (part.SpanX, part.SpanY) = line.Pair(options.Take("span", "1x1"), "x");
        var slide = options.Take("slide", "").Split('*');
        part.Slide = slide[0];
        part.SlideFactor = slide.Length > 1 ? line.Number(slide[1]) : 1;
    }

    TemplateFile.Emitter ReadEmitter(SourceLine line, PartOptions options)
    {
        var emitter = new TemplateFile.Emitter
        {
            Life = Range(line, options.Take("life", "1")),
            Size = Range(line, options.Take("size", "20")),
            Alpha = Range(line, options.Take("a", "1")),
            Speed = Range(line, options.Take("speed", "0")),
            Direction = Range(line, options.Take("dir", "0..360")),
            Turn = Range(line, options.Take("turn", "0")),
            Fall = options.Number("fall", 0),
            Delay = options.Number("delay", 0),
            Hold = options.Number("hold", 0),
            Ring = options.Number("ring", 0),
            Face = options.Flag("face"),
            Additive = options.Take("blend", "") == "plus",
        };
        if (line.Words[0] == "stream")
        {
            emitter.Rate = options.Number("rate", 10);
            emitter.Duration = options.Number("for", 1);
            emitter.Loop = options.Flag("loop");
        }
        else emitter.Burst = line.Whole(options.Take("count", "1"), 1);
        var colors = options.Take("c", "white").Split('>');
        emitter.StartColor = Color(line, colors[0]);
        emitter.EndColor = Color(line, colors[^1]);
        var (width, height) = line.Pair(options.Take("area", "0x0"), "x");
        (emitter.AreaX, emitter.AreaY) = (width / 2, height / 2);
        return emitter;
    }

    uint Color(SourceLine line, string word) =>
        palette.TryPack(word, out var color) ? color : throw line.Wrong("colour", $"{word} is no colour");

    /// <summary>"a..b" is random between the two, "a>b" changes over the life, "a..b>c..d" does both.</summary>
    static TemplateFile.Range Range(SourceLine line, string word)
    {
        (float, float) Between(string text) =>
            text.Contains("..") ? line.Pair(text, "..") : (line.Number(text), line.Number(text));
        var parts = word.Split('>');
        var ((from, to), (endFrom, endTo)) = (Between(parts[0]), Between(parts[^1]));
        return new() { From = from, To = to, EndFrom = endFrom, EndTo = endTo };
    }
}

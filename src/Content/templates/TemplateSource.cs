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
    public sealed record Template(string Path, string Sheet, SourceLine Line, List<TemplateFile.Part> Parts);

    static readonly string[] Flags = ["loop", "tint"];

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
                templates.Add(source.ReadBlock(block.Select(line =>
                    new SourceLine(path, line.Number, source.Fill(path, line, variant)))));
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

    Template ReadBlock(IEnumerable<SourceLine> lines)
    {
        Template? template = null;
        foreach (var line in lines.Where(line => line.Words.Length > 0))
        {
            if (template != null) template.Parts.Add(ReadPart(line));
            else if (line.Words.Length >= 4 && line.Words[2] == "atlas")
                template = new(line.Words[1], line.Words[3], line, []);
            else throw line.Wrong("object", "an object is written as object PATH atlas SHEET");
        }
        return template!;
    }

    TemplateFile.Part ReadPart(SourceLine line)
    {
        var words = line.Words;
        if (words[0] is not ("burst" or "stream" or "quad" or "touch"))
            throw line.Wrong("object", "a part is a burst, a stream, a quad or a touch");
        var options = words.Where(word => word.Contains('='))
            .Select(word => word.Split('=', 2))
            .ToDictionary(pair => pair[0], pair => pair[1]);
        foreach (var flag in words.Intersect(Flags)) options[flag] = "";
        var plain = words[1..].Where(word => !word.Contains('=') && !Flags.Contains(word)).ToArray();
        string Take(string name, string otherwise) => options.Remove(name, out var value) ? value : otherwise;

        var part = new TemplateFile.Part
        {
            Kind = words[0] switch
            {
                "quad" => TemplateFile.PartKind.Quad,
                "touch" => TemplateFile.PartKind.Touch,
                _ => TemplateFile.PartKind.Particles,
            },
        };
        if (part.Kind == TemplateFile.PartKind.Touch)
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
        }
        var place = plain.Select(line.Number).Concat([0f, 0f, 0f]).ToArray();
        part.X = place[0];
        part.Y = place[1];
        part.Z = place[2];
        if (part.Kind == TemplateFile.PartKind.Quad)
        {
            (part.Width, part.Height) = line.Pair(Take("size", "100x100"), "x");
            part.Tint = options.Remove("tint");
        }
        if (part.Kind == TemplateFile.PartKind.Particles)
            part.Particles = ReadEmitter(line, words[0] == "stream", Take);
        if (options.Count > 0) throw line.Wrong("option", $"{words[0]} has no option {options.Keys.First()}");
        return part;
    }

    TemplateFile.Emitter ReadEmitter(SourceLine line, bool stream, Func<string, string, string> take)
    {
        var emitter = new TemplateFile.Emitter
        {
            Life = Range(line, take("life", "1")), Size = Range(line, take("size", "20")),
            Alpha = Range(line, take("a", "1")), Speed = Range(line, take("speed", "0")),
            Direction = Range(line, take("dir", "0..360")), Turn = Range(line, take("turn", "0")),
            Fall = line.Number(take("fall", "0")), Additive = take("blend", "") == "plus",
        };
        if (stream)
        {
            emitter.Rate = line.Number(take("rate", "10"));
            emitter.Duration = line.Number(take("for", "1"));
            emitter.Loop = take("loop", "no") != "no";
        }
        else emitter.Burst = line.Whole(take("count", "1"), 1);
        var colors = take("c", "white").Split('>');
        emitter.StartColor = Color(line, colors[0]);
        emitter.EndColor = Color(line, colors[^1]);
        var (width, height) = line.Pair(take("area", "0x0"), "x");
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

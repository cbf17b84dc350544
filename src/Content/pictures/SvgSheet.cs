/*
 * Turns the symbols of an SVG sheet into drawings that each carry a complete SVG document. Read
 * gathers the borrowed defs first, because their text is part of the cache key, and runs Split
 * only for a key not met before. Split parses the sheet, adds its own defs to the borrowed ones
 * and draws each symbol once per variant, expanding that variant's tokens in the box, the body,
 * the defs and the id. Bad XML and unknown tokens surface as a SourceError with a path and a line.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Content.Figures;

namespace Content.Pictures;

/// <summary>
/// Splits an SVG source into its sprites: each symbol becomes a document of its own, one for each of its variants.
/// </summary>
public static partial class SvgSheet
{
    /// <summary>
    /// Ends in a space, so that Document can append the width attribute directly.
    /// </summary>
    const string Head =
        """<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" """;
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>
    /// Keyed by everything that shapes the result, so an edited sheet, borrowed part or palette
    /// misses the old entry. The Lazy lets jobs that ask at the same time share one Split, and they
    /// all receive the same list: copy it before changing it.
    /// </summary>
    static readonly ConcurrentDictionary<(string Path, string Text, string Palette), Lazy<List<Drawing>>> Known = [];

    /// <summary>All sprites of a sheet; many jobs ask for the same one.</summary>
    public static List<Drawing> Read(Work work, string path, Palette palette)
    {
        var text = work.Text(path);
        var parts = new SvgParts();
        foreach (var name in Shared()
            .Matches(text)
            .SelectMany(match => match.Groups[1].Value.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries)))
            Borrow(parts, work, path, name, palette);
        return Known.GetOrAdd(
            (path, text + parts.Text, palette.Text!), _ => new(() => Split(work, path, palette, parts))).Value;
    }

    /// <summary>
    /// "data-defs" on the root names other sheets whose defs this one uses ("ui/Common") and characters:
    /// "people/1001_wave" gives the group "1001_wave".
    /// </summary>
    [GeneratedRegex("<svg[^>]*\\sdata-defs=\"([^\"]*)\"")]
    private static partial Regex Shared();

    /// <summary>
    /// Takes only the defs of a borrowed sheet; the sheets named in that one's own data-defs are
    /// not followed.
    /// </summary>
    static void Borrow(SvgParts parts, Work work, string path, string name, Palette palette)
    {
        if (!name.StartsWith("people/", StringComparison.Ordinal)) parts.Add(Load(work, $"content/{name}.svg"));
        else if (Body.Find(work, name[7..], palette) is var (body, pose))
            parts.Add(name[7..], body.Inset(name[7..], pose));
        else throw new SourceError(path, 1, "svg", $"{name} is no character in a pose");
    }

    static List<Drawing> Split(Work work, string path, Palette palette, SvgParts parts)
    {
        var root = Load(work, path);
        // Must come after the borrowed parts: the later part takes over an id, so a sheet's own
        // defs win over borrowed ones.
        parts.Add(root);
        var drawings = new List<Drawing>();
        foreach (var symbol in root.Elements(Svg + "symbol"))
        {
            var line = LineOf(symbol);
            var id = (string?)symbol.Attribute("id")
                ?? throw new SourceError(path, line, "svg", "a symbol needs an id");
            var body = string.Concat(symbol.Nodes().Select(Text));
            var viewBox = (string?)symbol.Attribute("viewBox") ?? "";
            var usual = (string?)symbol.Attribute("data-size");
            foreach (var variant in Variants(path, line, (string?)symbol.Attribute("data-each"), palette))
            {
                var drawing = usual == null ? Draw(variant) : DrawAtUsualSize(variant, usual);
                // Names are compared after expansion: with data-each "n=A|n=B" the id "Btn$n"
                // gives BtnA and BtnB, while an id without a token would collide with itself.
                if (drawings.Exists(other => other.Name == drawing.Name))
                    throw new SourceError(path, line, "sprite", $"the sprite {drawing.Name} stands twice");
                drawings.Add(drawing);
            }

            Drawing DrawAtUsualSize(Dictionary<string, string> variant, string size)
            {
                if (size.Split('x') is not [var w, var h]
                    || !int.TryParse(w, out var width) || !int.TryParse(h, out var height))
                    throw new SourceError(path, line, "svg", $"data-size is written as 400x280, not {size}");
                // Only the drawing at its usual size carries Resize; one that Resize returns has
                // none.
                return Resize(width, height) with { Resize = Resize };

                // The size overrides variant values of the same names, and the centre is halved as
                // a whole number: 401x280 gives cx=200 and cy=140.
                Drawing Resize(int w, int h) =>
                    Draw(new(variant) { ["w"] = $"{w}", ["h"] = $"{h}", ["cx"] = $"{w / 2}", ["cy"] = $"{h / 2}" });
            }

            Drawing Draw(Dictionary<string, string> variant)
            {
                var box = Expand(viewBox);
                var size = box.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
                    .Select(b => float.TryParse(b, CultureInfo.InvariantCulture, out var n) ? n : float.NaN)
                    .ToArray();
                // Text that is no number became NaN, which fails "> 0" just as zero and negative
                // sizes do.
                if (size.Length != 4 || !(size[2] > 0 && size[3] > 0))
                    throw new SourceError(path, line, "svg", $"the symbol {id} needs a viewBox of four numbers");
                // Pixels are rounded up while the viewBox keeps its fraction: a width of 99.5
                // gives 100 pixels.
                var (width, height) = ((int)Math.Ceiling(size[2]), (int)Math.Ceiling(size[3]));
                var inside = Expand(body);
                // The body is expanded before its references are followed, so an id built from a
                // token still finds its part.
                var svg = Document(width, height, box, parts.For(inside, Expand) + inside);
                return new(Expand(id), width, height, svg, path, line);

                string Expand(string text)
                {
                    try { return palette.Expand(text, variant); }
                    catch (Palette.UnknownToken e) { throw Misplaced(work, path, line, e); }
                }
            }
        }
        return drawings;
    }

    /// <summary>The root of an SVG source; text that is no XML gives its line.</summary>
    public static XElement Load(Work work, string path)
    {
        // Without SetLineInfo, LineOf would give 0 for every symbol and errors would lose their
        // place.
        try { return XDocument.Parse(work.Text(path), LoadOptions.SetLineInfo | LoadOptions.PreserveWhitespace).Root!; }
        catch (XmlException e)
        {
            throw new SourceError(path, e.LineNumber, "svg", "this is no valid XML: " + e.Message);
        }
    }

    /// <summary>
    /// Drops a node that is itself a comment; comments deeper inside an element stay, and their
    /// tokens are expanded too.
    /// </summary>
    public static string Text(XNode node) => node is XComment ? "" : node.ToString(SaveOptions.DisableFormatting);

    /// <summary>A whole document of so many pixels that shows the box of what is inside.</summary>
    public static string Document(int width, int height, string box, string inside) =>
        $"{Head}width=\"{width}\" height=\"{height}\" viewBox=\"{box}\">{inside}</svg>";

    static int LineOf(XObject node) => ((IXmlLineInfo)node).LineNumber;

    static List<Dictionary<string, string>> Variants(string path, int line, string? each, Palette palette)
    {
        // Without data-each there is one empty variant, so the symbol is still drawn once.
        return each == null ? [[]] : [.. each.Split('|').Select(Read)];

        Dictionary<string, string> Read(string variant) =>
            variant.Split([' ', '\n', '\r', '\t'], StringSplitOptions.RemoveEmptyEntries)
                .Select(ReadPair)
                .ToDictionary(pair => pair.Key, pair => pair.Value);

        (string Key, string Value) ReadPair(string pair)
        {
            var at = pair.IndexOf('=');
            // A palette name becomes its #rrggbb here, so that a token such as $n-20 can shade it.
            if (at > 0) return (pair[..at], palette.Resolve(pair[(at + 1)..]));
            throw new SourceError(path, line, "svg", $"a variant holds pairs like n=Shu, not {pair}");
        }
    }

    // The token may stand in the symbol, in another one's variant or in the defs: show the first line that holds it.
    static SourceError Misplaced(Work work, string path, int from, Palette.UnknownToken error)
    {
        var lines = work.Text(path).Split('\n');
        // Searches from the symbol's line to the end, then from the top: with from=40 and 100
        // lines, indexes 39 to 99, then 0 to 38. If no line holds the token, the symbol's own line
        // is reported.
        var at = Enumerable.Range(from - 1, lines.Length - from + 1).Concat(Enumerable.Range(0, from - 1))
            .FirstOrDefault(i => lines[i].Contains("$" + error.Name) || lines[i].Contains("${" + error.Name), from - 1);
        return new SourceError(path, at + 1, "colour", $"{error.Message}: {lines[at].Trim()}");
    }
}

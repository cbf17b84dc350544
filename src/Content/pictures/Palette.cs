using System.Globalization;
using System.Text.RegularExpressions;

namespace Content.Pictures;

/// <summary>
/// The colours of the whole game, and the tokens ($ink, $shu-20, ${n}On) by which the SVG sources name them.
/// A variant's value that is a number can be counted with: with w=760, $w-24 is 736.
/// </summary>
public sealed partial class Palette
{
    static readonly int[] Dark = [50, 18, 48], Light = [255, 250, 240];
    readonly Dictionary<string, string> colors = [];

    [GeneratedRegex(@"\$(?:\{([A-Za-z]\w*)\}|([A-Za-z][A-Za-z0-9]*))([+-]\d+)?")]
    private static partial Regex Token();

    [GeneratedRegex("^#[0-9a-fA-F]{6}$")]
    private static partial Regex PlainColor();

    public const string Source = "content/palette.txt";

    /// <summary>The source as it stands: equal texts make equal palettes.</summary>
    public string? Text { get; private init; }

    public static Palette Read(Work work)
    {
        var palette = new Palette { Text = work.Text(Source) };
        foreach (var (number, line) in work.Lines(Source))
        {
            if (string.IsNullOrWhiteSpace(line) || line.StartsWith('#')) continue;
            var parts = line.Split('=', StringSplitOptions.TrimEntries);
            if (parts.Length != 2 || !PlainColor().IsMatch(parts[1]))
                throw new SourceError(Source, number, "colour", $"a colour is written as name = #rrggbb, not {line}");
            if (!palette.colors.TryAdd(parts[0], parts[1]))
                throw new SourceError(Source, number, "colour", $"the colour {parts[0]} stands twice");
        }
        return palette;
    }

    /// <summary>The colour of that name, or the value itself when no colour is called so.</summary>
    public string Resolve(string value) => colors.GetValueOrDefault(value, value);

    /// <summary>
    /// Replaces every token. A name that neither the variant nor the palette knows is an error that the caller places.
    /// </summary>
    public string Expand(string text, IReadOnlyDictionary<string, string> variant) => Token().Replace(text, match =>
    {
        var name = match.Groups[1].Success ? match.Groups[1].Value : match.Groups[2].Value;
        if (!variant.TryGetValue(name, out var value) && !colors.TryGetValue(name, out value))
            throw new UnknownToken(name);
        var shade = match.Groups[3].Value;
        if (shade.Length == 0) return value;
        var change = int.Parse(shade, CultureInfo.InvariantCulture);
        return PlainColor().IsMatch(value) ? Shade(value, change)
            : int.TryParse(value, CultureInfo.InvariantCulture, out var number) ? $"{number + change}"
            : value + shade;
    });

    /// <summary>
    /// A colour made lighter (plus) or darker (minus) by some percent: shadows turn violet, lights turn warm.
    /// </summary>
    public static string Shade(string color, int percent)
    {
        var to = percent < 0 ? Dark : Light;
        var text = "#";
        for (var i = 0; i < 3; i++)
        {
            var c = Convert.ToInt32(color.Substring(1 + 2 * i, 2), 16);
            text += ((int)Math.Floor(c + (to[i] - c) * Math.Abs(percent) / 100.0)).ToString("x2");
        }
        return text;
    }

    /// <summary>Packs a palette name, #rrggbb or #rrggbbaa as 0xRRGGBBAA.</summary>
    public bool TryPack(string value, out uint color)
    {
        var text = Resolve(value);
        color = 0;
        if (text.Length is not (7 or 9)
            || text[0] != '#'
            || !uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, null, out color))
            return false;
        if (text.Length == 7) color = color << 8 | 255;
        return true;
    }

    /// <summary>A token that stands for nothing.</summary>
    public sealed class UnknownToken(string name) : Exception($"no colour and no variant value is called {name}")
    {
        public string Name => name;
    }
}

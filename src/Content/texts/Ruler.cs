using System.Text.RegularExpressions;
using Content.Pictures;
using SkiaSharp;

namespace Content.Texts;

/// <summary>Measures texts with the fonts that the game draws them in.</summary>
internal sealed partial class Ruler : IDisposable
{
    const string Fallback = "content/font/MPLUSRounded1c_900Black.ttf";

    readonly SKFont font, fallback;

    public Ruler(Work work)
    {
        SKFont Load(string path)
        {
            using var data = SKData.CreateCopy(work.Read(path));
            return new(SKTypeface.FromData(data) ?? throw new SourceError(path, 1, "font", "the font is damaged"),
                100)
            { LinearMetrics = true, Hinting = SKFontHinting.None };
        }

        font = Load(Typefaces.Files[0]);
        fallback = Load(Fallback);
    }

    /// <summary>Width and height of a text of that size; colour codes take no room.</summary>
    public (float Width, float Height) Measure(string text, float size)
    {
        var lines = Codes().Replace(text, "").Split('\n');
        return (lines.Max(Width) * size / 100, lines.Length * size);
    }

    /// <summary>Whether the game could only draw a box for the letter.</summary>
    public bool Lacks(char letter) =>
        !char.IsControl(letter) && !font.ContainsGlyph(letter) && !fallback.ContainsGlyph(letter);

    public void Dispose()
    {
        font.Dispose();
        fallback.Dispose();
    }

    float Width(string line) =>
        line.Sum(letter => (font.ContainsGlyph(letter) ? font : fallback).MeasureText(letter.ToString()));

    [GeneratedRegex("#[0-9A-Fa-f]{6}|#r")]
    private static partial Regex Codes();
}

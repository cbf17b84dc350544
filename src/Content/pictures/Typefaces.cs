using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Content.Pictures;

/// <summary>
/// The committed fonts: they answer for every family, so that a bare machine draws the same letters as any other.
/// </summary>
public sealed class Typefaces : ITypefaceProvider
{
    public static readonly string[] Files =
        ["content/font/ZenMaruGothic_900Black.ttf", "content/font/ZenMaruGothic_700Bold.ttf"];

    public readonly SKTypeface Black, Bold;

    public Typefaces(Workspace workspace)
    {
        SKTypeface Load(string path) =>
            SKTypeface.FromFile(workspace.Full(path))
            ?? throw new SourceError(path, 1, "font", "the font is missing or damaged");
        Black = Load(Files[0]);
        Bold = Load(Files[1]);
    }

    public SKTypeface FromFamilyName(
        string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
        (int)fontWeight >= 800 ? Black : Bold;
}

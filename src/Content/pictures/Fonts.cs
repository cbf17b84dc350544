using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Content.Pictures;

/// <summary>The committed fonts: they answer for every family, so that a bare machine draws the same letters as any other.</summary>
public sealed class Fonts : ITypefaceProvider
{
    public readonly SKTypeface Black, Bold, Fallback;

    public Fonts(string folder)
    {
        SKTypeface Load(string name) => SKTypeface.FromFile(Path.Combine(folder, name))
            ?? throw new SourceError("content/font/" + name, 1, "font", "the font is missing or damaged");
        Black = Load("ZenMaruGothic_900Black.ttf");
        Bold = Load("ZenMaruGothic_700Bold.ttf");
        Fallback = Load("MPLUSRounded1c_900Black.ttf");
    }

    public SKTypeface FromFamilyName(string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
        (int)fontWeight >= 800 ? Black : Bold;
}

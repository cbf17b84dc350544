namespace Engine;

/// <summary>Metrics of one character at one size, in pixels from the pen on the baseline, and its four texture corners (lower left, lower right, upper right, upper left).</summary>
public struct Glyph
{
    public float MinX, MinY, Width, Height, Advance;
    public float U0, V0, U1, V1, U2, V2, U3, V3;
}

/// <summary>Glyphs on demand in one texture of 8-bit coverage. Kana, kanji and full-width forms come from the font or its fallback.</summary>
public sealed class Font
{
    /// <summary>Throws <see cref="FormatException"/> when the bytes are no font.</summary>
    internal Font(string name, byte[] bytes) => throw new NotImplementedException();

    /// <summary>By resource path, such as "Font/ZenMaruGothic"; null when there is none.</summary>
    public static Font Load(string path) => throw new NotImplementedException();

    /// <summary>The font that is there when no other is.</summary>
    public static Font Default => throw new NotImplementedException();

    /// <summary>Called when the glyphs have moved in the texture of this font: texture corners must be read again.</summary>
    public static event Action<Font> Rebuilt;

    public Texture Texture => throw new NotImplementedException();

    /// <summary>Height above the baseline at <see cref="Size"/>.</summary>
    public float Ascent => throw new NotImplementedException();

    /// <summary>The size that <see cref="Ascent"/> belongs to.</summary>
    public int Size => throw new NotImplementedException();

    /// <summary>Places the characters in the texture.</summary>
    public void Request(string characters, int size) => throw new NotImplementedException();

    /// <summary>False when neither font nor fallback has the character; the glyph is then a box of its own.</summary>
    public bool TryGet(char character, int size, out Glyph glyph) => throw new NotImplementedException();

    static void OnRebuilt(Font font) => Rebuilt?.Invoke(font);
}

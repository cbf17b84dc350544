using System.Collections.Concurrent;
using System.Threading.Tasks;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A typeface whose glyphs are drawn on demand into one texture of 8-bit coverage. Characters that it lacks come from a
/// fallback font.
/// </summary>
public sealed class Font
{
    /// <summary>The font of the game, and the one that steps in where a font lacks a character.</summary>
    const string OwnFont = "Font/ZenMaruGothic", FallbackFont = "Font/MPLUSRounded1c";

    /// <summary>
    /// The ascent as a share of the size. It centres capitals and kanji in a line that is as high as the size.
    /// </summary>
    const float AscentOfSize = .86f;

    /// <summary>
    /// Glyphs are drawn about as large as the window shows them. The virtual screen has 1920 x 1080 units.
    /// </summary>
    const float LowestScale = .5f, HighestScale = 3, ScaleStep = .25f;

    readonly record struct Key(char Character, int Size);

    readonly record struct Entry(Glyph Glyph, bool Known);

    static readonly ConcurrentDictionary<string, Lazy<Font?>> loaded = new();

    readonly SKTypeface typeface;
    readonly Dictionary<Key, Entry> glyphs = [];
    readonly List<char> missing = [];
    readonly GlyphSheet sheet = new();
    float scale = 1;

    /// <summary>Throws <see cref="FormatException"/> when the bytes are no font.</summary>
    internal Font(string name, byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        typeface = SKTypeface.FromData(data) ?? throw new FormatException($"{name} is no font.");
    }

    static Font? bare;

    Font() => typeface = SKTypeface.Default;

    /// <summary>
    /// Loads a font by its resource path, such as "Font/ZenMaruGothic". Returns null when there is none.
    /// </summary>
    public static Font? Load(string path)
    {
        var font = loaded.GetOrAdd(path, static path => new(() => Read(path))).Value;
        // It may stand in a resource folder that is added later.
        if (font == null) loaded.TryRemove(path, out _);
        return font;
    }

    /// <summary>Loads the game's font on another thread. Whoever needs it earlier waits for it.</summary>
    internal static void ReadAhead() => Task.Run(() => Load(OwnFont));

    /// <summary>
    /// Reads a font and draws one glyph, since a font's first glyph takes as long as hundreds of later ones.
    /// </summary>
    static Font? Read(string path)
    {
        var font = Resources.Load<Font>(path);
        font?.Request("酒", 32);
        return font;
    }

    /// <summary>The game's font, or a font of the system where the game's fonts are missing.</summary>
    public static Font Default => Load(OwnFont) ?? Load(FallbackFont) ?? (bare ??= new Font());

    /// <summary>
    /// Whether the game's fonts have the character. They lack those of many scripts, and all that need two chars.
    /// </summary>
    public static bool CanDraw(char character) =>
        char.IsControl(character)
        || Default.Has(character)
        || Load(FallbackFont) is { } fallback && fallback.Has(character);

    /// <summary>
    /// Called when this font's glyphs have moved in its texture, so that texture coordinates must be read again.
    /// </summary>
    public static event Action<Font>? Rebuilt;

    public Texture Texture => sheet.Texture;

    /// <summary>Height above the baseline at <see cref="Size"/>.</summary>
    public float Ascent => Size * AscentOfSize;

    /// <summary>The size at which <see cref="Ascent"/> is measured.</summary>
    public int Size => 100;

    /// <summary>Draws the characters into the texture, unless they are there already.</summary>
    public void Request(ReadOnlySpan<char> characters, int size)
    {
        var rebuilt = FollowWindow();
        missing.Clear();
        foreach (var character in characters)
            if (!glyphs.ContainsKey(new(character, size)) && !missing.Contains(character)) missing.Add(character);
        if (missing.Count > 0) rebuilt |= Place(size);
        if (rebuilt) Rebuilt?.Invoke(this);
    }

    /// <summary>
    /// Returns false when neither the font nor its fallback has the character; its glyph is then an empty box.
    /// </summary>
    public bool TryGet(char character, int size, out Glyph glyph)
    {
        if (!glyphs.TryGetValue(new(character, size), out var entry))
        {
            Request(character.ToString(), size);
            entry = glyphs[new(character, size)];
        }

        glyph = entry.Glyph;
        return entry.Known;
    }

    bool Has(char character)
    {
        using var pen = new SKFont(typeface);
        return pen.ContainsGlyph(character);
    }

    /// <summary>
    /// Glyphs are drawn for one size of the window. Drops them all when that has changed, and returns true.
    /// </summary>
    bool FollowWindow()
    {
        var shown = Math.Min(Window.Width / 1920f, Window.Height / 1080f);
        var next = Math.Clamp(MathF.Ceiling(shown / ScaleStep - .01f) * ScaleStep, LowestScale, HighestScale);
        if (next == scale) return false;
        scale = next;
        if (glyphs.Count == 0) return false;
        StartAgain(false);
        return true;
    }

    /// <summary>
    /// Draws the missing characters. Returns true when all other glyphs had to be dropped to make room.
    /// </summary>
    bool Place(int size)
    {
        var wanted = missing.ToArray();
        if (TryPlace(wanted, size)) return false;
        // The largest sheet may still be too small for all characters at once; then only those that fit are drawn.
        do StartAgain(true);
        while (!TryPlace(wanted, size) && sheet.CanGrow);
        return true;
    }

    bool TryPlace(char[] wanted, int size)
    {
        using var own = Pen(typeface, size);
        var lacking = wanted.Where(character => !char.IsControl(character) && !own.ContainsGlyph(character)).ToArray();
        if (lacking.Length == 0 || Load(FallbackFont) is not { } fallback) return Draw(own, wanted, size);
        using var other = Pen(fallback.typeface, size);
        var lent = lacking.Where(character => other.ContainsGlyph(character)).ToArray();
        return Draw(own, wanted.Except(lent).ToArray(), size) & Draw(other, lent, size);
    }

    SKFont Pen(SKTypeface face, int size) =>
        new(face, size * scale)
        {
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
        };

    bool Draw(SKFont font, char[] characters, int size)
    {
        if (characters.Length == 0) return true;
        // Halves of a surrogate pair have no glyph of their own, and a pair would be measured as one character.
        var whole = Array.ConvertAll(characters, character => char.IsSurrogate(character) ? '\uFFFF' : character);
        var ids = font.GetGlyphs(whole);
        var advances = font.GetGlyphWidths(ids, out var bounds);
        var all = true;
        using (var drawing = sheet.Begin(font))
        {
            for (var i = 0; i < ids.Length; i++)
            {
                var blank = char.IsControl(characters[i]);
                // Rounded, so that a text has the same width in every window.
                var glyph = new Glyph { Advance = blank ? 0 : MathF.Round(advances[i] / scale * 64) / 64 };
                if (!blank && ids[i] == 0) all &= drawing.AddBox(scale, ref glyph);
                else if (!blank && !bounds[i].IsEmpty) all &= drawing.Add(ids[i], bounds[i], scale, ref glyph);
                glyphs[new(characters[i], size)] = new(glyph, blank || ids[i] != 0);
            }
        }

        return all;
    }

    void StartAgain(bool larger)
    {
        glyphs.Clear();
        sheet.Clear(larger);
    }
}

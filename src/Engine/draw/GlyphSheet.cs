using SkiaSharp;

namespace Engine;

/// <summary>The texture of a font: glyphs stand in rows, like books of about the same height on shelves.</summary>
internal sealed unsafe class GlyphSheet
{
    const int FirstSide = 2048, LargestSide = 4096;

    /// <summary>
    /// Clear pixels around a glyph that are drawn with it, so that its edge stays smooth when it is turned or shrunk.
    /// </summary>
    const int Rim = 1;

    record struct Shelf(int Top, int Height, int Used);

    readonly List<Shelf> shelves = [];
    readonly SKPaint paint = new() { Color = SKColors.White, IsAntialias = true };
    int side = FirstSide, bottom;
    byte[] pixels = null!;
    SKSurface? surface;

    public GlyphSheet() => Make();

    public Texture Texture { get; private set; } = null!;

    public bool CanGrow => side < LargestSide;

    public void Clear(bool larger)
    {
        shelves.Clear();
        bottom = 0;
        if (larger && CanGrow)
        {
            side *= 2;
            Make();
            return;
        }

        Array.Clear(pixels);
        Texture.Changed(0, side);
    }

    /// <summary>Begins a group of glyphs, which are drawn into the sheet when the group is disposed.</summary>
    public Drawing Begin(SKFont font) => new(this, font);

    void Make()
    {
        pixels = GC.AllocateArray<byte>(side * side, pinned: true);
        surface?.Dispose();
        fixed (byte* first = pixels)
            surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Alpha8), (nint)first, side);
        Texture = new Texture(side, side, PixelLayout.Coverage, pixels, true) { Name = "glyphs" };
    }

    bool Reserve(int width, int height, out int left, out int top)
    {
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (height > shelf.Height || height < shelf.Height * 3 / 4 || shelf.Used + width > side) continue;
            (left, top) = (shelf.Used, shelf.Top);
            shelves[i] = shelf with { Used = shelf.Used + width };
            return true;
        }

        (left, top) = (0, bottom);
        // Somewhat higher than the first glyph, so that its neighbours fit too.
        var room = height + height / 8;
        if (width > side || bottom + room > side) return false;
        shelves.Add(new(bottom, room, width));
        bottom += room;
        return true;
    }

    /// <summary>A group of glyphs of one font and size on its way into the sheet.</summary>
    public sealed class Drawing(GlyphSheet sheet, SKFont font) : IDisposable
    {
        readonly List<ushort> ids = [];
        readonly List<SKPoint> places = [];
        int from = int.MaxValue, to;

        /// <summary>
        /// Finds a place for a glyph and writes its texture coordinates. Returns false when the sheet is full.
        /// </summary>
        public bool Add(ushort id, SKRect bounds, float scale, ref Glyph glyph)
        {
            if (!Place(bounds, scale, ref glyph, out var pen)) return false;
            ids.Add(id);
            places.Add(pen);
            return true;
        }

        /// <summary>Adds an empty box, which stands for a character that no font has.</summary>
        public bool AddBox(float scale, ref Glyph glyph)
        {
            var bounds = new SKRect(font.Size * .1f, font.Size * -.8f, font.Size * .9f, 0);
            if (!Place(bounds, scale, ref glyph, out var pen)) return false;
            bounds.Offset(pen);
            using var line = new SKPaint { Color = SKColors.White, IsStroke = true, StrokeWidth = font.Size * .06f };
            bounds.Inflate(-line.StrokeWidth / 2, -line.StrokeWidth / 2);
            sheet.surface!.Canvas.DrawRect(bounds, line);
            return true;
        }

        bool Place(SKRect bounds, float scale, ref Glyph glyph, out SKPoint pen)
        {
            pen = default;
            int left = (int)MathF.Floor(bounds.Left) - Rim, right = (int)MathF.Ceiling(bounds.Right) + Rim;
            int top = (int)MathF.Floor(bounds.Top) - Rim, bottom = (int)MathF.Ceiling(bounds.Bottom) + Rim;
            int width = right - left, height = bottom - top;
            if (!sheet.Reserve(width, height, out var x, out var y)) return false;
            pen = new(x - left, y - top);
            from = Math.Min(from, y);
            to = Math.Max(to, y + height);
            (glyph.MinX, glyph.MinY) = (left / scale, -bottom / scale);
            (glyph.Width, glyph.Height) = (width / scale, height / scale);
            // Rows of the sheet are counted downwards, texture coordinates upwards.
            float side = sheet.side;
            glyph.U0 = glyph.U3 = x / side;
            glyph.U1 = glyph.U2 = (x + width) / side;
            glyph.V0 = glyph.V1 = (y + height) / side;
            glyph.V2 = glyph.V3 = y / side;
            return true;
        }

        public void Dispose()
        {
            if (to == 0) return;
            using var builder = new SKTextBlobBuilder();
            if (ids.Count > 0) builder.AddPositionedRun(ids.ToArray(), font, places.ToArray());
            using var blob = builder.Build();
            if (blob != null) sheet.surface!.Canvas.DrawText(blob, 0, 0, sheet.paint);
            sheet.surface!.Canvas.Flush();
            sheet.Texture.Changed(from, to);
        }
    }
}

using Content.Pictures;
using Formats;
using SkiaSharp;

namespace Content.Preview;

/// <summary>Draws layouts the way the game's player does, in 1920 x 1080 units with the origin in the middle.</summary>
public sealed class Stage(SKCanvas canvas, Painter painter, Func<string, string, Drawing> findSprite)
{
    /// <summary>What the game multiplies an unpressed button with.</summary>
    const byte Rest = 0xe0;

    static readonly Dictionary<string, SKImage> Images = [];

    public void Draw(Part part)
    {
        part.Other?.Invoke(canvas);
        var layers = part.File.Layers;
        var cut = Array.FindLastIndex(layers, layer => layer.Kind == AnimationLayerKind.Mask && Shown(part, layer));
        if (cut >= 0) canvas.SaveLayer(null);
        for (var i = 0; i < layers.Length; i++)
        {
            if (!Shown(part, layers[i])) continue;
            if (i != cut) DrawLayer(part, layers[i]);
            else
            {
                // The mask holds for what lies below it.
                DrawSprite(part, layers[i], KeyAt(layers[i], part.Frame), layers[i].Sprite, SKBlendMode.DstIn);
                canvas.Restore();
            }
        }
    }

    static bool Shown(Part part, AnimationLayer layer) => layer.Keys.Length > 0 && part.Frame >= layer.InFrame && part.Frame <= layer.OutFrame
        && !(part.Fills.TryGetValue(layer.Name, out var fill) && fill.Hidden);

    static AnimationKey KeyAt(AnimationLayer layer, int frame) => layer.Keys.Last(key => key.Frame <= frame || key.Equals(layer.Keys[0]));

    void DrawLayer(Part part, AnimationLayer layer)
    {
        var key = KeyAt(layer, part.Frame);
        key.Color = key.Color & 0xffffff00 | (uint)((key.Color & 255) * part.Alpha);
        var fill = part.Fills.GetValueOrDefault(layer.Name) ?? new();
        switch (layer.Kind)
        {
            case AnimationLayerKind.Text or AnimationLayerKind.Text3d:
                if (fill.Text != null) new TextPainter(canvas, painter.Faces).Draw(part, layer, key, fill.Text);
                break;
            case AnimationLayerKind.Particle or AnimationLayerKind.Particle3d:
                new DustPainter(canvas, sprite => part.Atlases.Select(a => findSprite(a.Atlas, sprite)).First(found => found != null) is { } drawing ? Image(drawing.Key, painter.Draw(drawing)) : null).Draw(part, layer);
                break;
            case AnimationLayerKind.Number:
                DrawNumber(part, layer, key, fill.Text ?? "0");
                break;
            case AnimationLayerKind.Button:
                DrawButton(part, layer, key, fill);
                break;
            default:
                if (fill.Inner != null) DrawInner(part, key, fill.Inner);
                else DrawSprite(part, layer, key, fill.Sprite ?? layer.Sprite, Blend(layer), fill.SpriteAtlas);
                break;
        }
    }

    void DrawInner(Part part, AnimationKey key, Part inner)
    {
        (inner.X, inner.Y) = (part.X + key.WX + (key.XX + key.YX) / 2, part.Y + key.WY + (key.XY + key.YY) / 2);
        inner.Alpha = part.Alpha * (key.Color & 255) / 255f;
        Draw(inner);
    }

    void DrawButton(Part part, AnimationLayer layer, AnimationKey key, Fill fill)
    {
        var sprite = fill.Sprite ?? layer.Sprite;
        var swap = part.Atlases.FirstOrDefault(atlas => atlas.IndexOf(sprite) >= 0)?.IndexOf(sprite + "On") >= 0;
        if (swap && fill.Pressed) sprite += "On";
        if (!swap && !fill.Pressed) key.Color = Dim(key.Color);
        DrawSprite(part, layer, key, sprite, Blend(layer), fill.SpriteAtlas);
    }

    static uint Dim(uint color)
    {
        var dimmed = color & 255;
        for (var shift = 8; shift < 32; shift += 8) dimmed |= (color >> shift & 255) * Rest / 255 << shift;
        return dimmed;
    }

    void DrawNumber(Part part, AnimationLayer layer, AnimationKey key, string text)
    {
        var atlas = part.Atlases.First(a => a.IndexOf(layer.Sprite) >= 0);
        if (layer.Digits > 0 && long.TryParse(text, out var number)) text = number.ToString("D" + layer.Digits);
        if (layer.RightAligned) (key.WX, key.WY) = (key.WX - (text.Length - 1) * key.XX, key.WY - (text.Length - 1) * key.XY);
        foreach (var glyph in text)
        {
            var place = "0123456789.-".IndexOf(glyph);
            if (place >= 0) DrawSprite(part, layer, key, atlas[atlas.IndexOf(layer.Sprite) + place].Name, Blend(layer));
            (key.WX, key.WY) = (key.WX + key.XX, key.WY + key.XY);
        }
    }

    void DrawSprite(Part part, AnimationLayer layer, AnimationKey key, string sprite, SKBlendMode blend, string atlas = null)
    {
        if (string.IsNullOrEmpty(sprite)) return;
        var drawing = atlas != null ? findSprite(atlas, sprite) : part.Atlases.Select(a => findSprite(a.Atlas, sprite)).FirstOrDefault(found => found != null);
        if (drawing == null) throw new ArgumentException($"{part.Name}: there is no sprite {sprite} for {layer.Name}");
        var picture = painter.Draw(drawing);
        var color = Color(key.Color);
        using var paint = new SKPaint { BlendMode = blend, ColorFilter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate) };
        canvas.Save();
        // The box's lower left corner and axes point up; a picture's rows run down from its upper left one.
        var (x, y) = (960 + part.X + key.WX + key.YX, 540 - part.Y - key.WY - key.YY);
        canvas.Concat(new SKMatrix(key.XX / drawing.Width, -key.YX / drawing.Height, x, -key.XY / drawing.Width, key.YY / drawing.Height, y, 0, 0, 1));
        canvas.DrawImage(Image(drawing.Key, picture), picture.Left, picture.Top, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    static SKImage Image(string key, Picture picture)
    {
        if (!Images.TryGetValue(key, out var image))
            Images[key] = image = SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), picture.Pixels);
        return image;
    }

    public static SKColor Color(uint packed) => new((byte)(packed >> 24), (byte)(packed >> 16), (byte)(packed >> 8), (byte)packed);

    public static SKBlendMode Blend(AnimationLayer layer) => layer.Blend switch { 1 => SKBlendMode.Plus, 2 => SKBlendMode.Screen, _ => SKBlendMode.SrcOver };
}

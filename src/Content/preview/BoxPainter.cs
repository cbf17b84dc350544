using Content.Pictures;
using Formats;
using SkiaSharp;

namespace Content.Preview;

/// <summary>Outlines the boxes of a layout with their names: what can be touched, and what the code fills.</summary>
public sealed class BoxPainter(SKCanvas canvas, Typefaces fonts)
{
    public void Draw(Part part)
    {
        using var font = new SKFont(fonts.Bold, 15);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2 };
        using var text = new SKPaint { IsAntialias = true };
        foreach (var layer in part.File.Layers.Where(l => l.Keys.Length > 0 && l.Kind is not (AnimationLayerKind.Particle or AnimationLayerKind.Particle3d)))
        {
            var key = layer.Keys.Last(k => k.Frame <= part.Frame || k.Equals(layer.Keys[0]));
            var flat = layer.Kind is AnimationLayerKind.Text or AnimationLayerKind.Text3d;
            line.Color = text.Color = layer.Kind == AnimationLayerKind.Button || layer.Sprite == "" && !flat ? SKColors.Lime : flat ? SKColors.Yellow : SKColors.Cyan;
            var (x, y) = flat ? (960 + part.X + key.XX, 540 - part.Y - key.XY) : (960 + part.X + key.WX, 540 - part.Y - key.WY);
            if (flat) canvas.DrawCircle(x, y, 4, line);
            else canvas.DrawPoints(SKPointMode.Polygon, [new(x, y), new(x + key.XX, y - key.XY), new(x + key.XX + key.YX, y - key.XY - key.YY), new(x + key.YX, y - key.YY), new(x, y)], line);
            canvas.DrawText(layer.Name, x + 4, y - 4, SKTextAlign.Left, font, text);
        }
    }
}

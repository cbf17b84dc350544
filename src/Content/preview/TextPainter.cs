using Content.Pictures;
using Formats;
using SkiaSharp;

namespace Content.Preview;

/// <summary>Writes the texts of a preview: lines stand one font size apart, as in the game.</summary>
public sealed class TextPainter(SKCanvas canvas, Typefaces fonts)
{
    /// <summary>From the middle of a line down to its baseline, for a size of 1.</summary>
    const float Baseline = .36f;

    public void Draw(Part part, AnimationLayer layer, AnimationKey key, string text)
    {
        var flat = layer.Kind == AnimationLayerKind.Text;
        var (x, y, pivot) = flat ? (key.XX, key.XY, key.YX) : (key.WX, key.WY, key.XW);
        var size = (int)layer.Height;
        using var font = new SKFont(fonts.Black, size) { Subpixel = true };
        using var edge = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = layer.Outline * 2 };
        using var face = new SKPaint { IsAntialias = true, Color = Stage.Color(key.Color) };
        edge.Color = Stage.Color(layer.OutlineColor).WithAlpha(face.Color.Alpha);

        canvas.Save();
        canvas.Translate(960 + part.X + x, 540 - part.Y - y);
        if (flat)
        {
            canvas.RotateDegrees((short)key.Color2 * 360f / 65536);
            canvas.Scale(key.XZ, key.XW);
        }
        else canvas.Concat(new SKMatrix(key.XX, -key.YX, 0, -key.XY, key.YY, 0, 0, 0, 1));
        var lines = text.Split('\n');
        var width = lines.Max(line => font.MeasureText(line));
        for (var pass = layer.Outline > 0 ? 0 : 1; pass < 2; pass++)
            for (var i = 0; i < lines.Length; i++)
            {
                var free = width - font.MeasureText(lines[i]);
                var left = -width * (pivot + 1) / 2 + (layer.Align switch { 0 => free / 2, 1 => 0, _ => free });
                canvas.DrawText(lines[i], left, (i - (lines.Length - 1) / 2f + Baseline) * size, SKTextAlign.Left, font, pass == 0 ? edge : face);
            }
        canvas.Restore();
    }
}

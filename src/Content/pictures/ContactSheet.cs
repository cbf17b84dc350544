using SkiaSharp;

namespace Content.Pictures;

/// <summary>
/// All sprites of one source side by side in a picture, each with its name: for a look at what was drawn.
/// </summary>
public static class ContactSheet
{
    const int Gap = 12, Caption = 18;
    const float Widest = 1900;

    /// <summary>"icon/Material" gives artifacts/preview/Material.png; the picture's path comes back.</summary>
    public static string Draw(Workspace workspace, string name)
    {
        var work = new Work(workspace);
        var painter = Painter.Of(work);
        var drawings = SvgSheet.Read(work, $"content/{name}.svg", Palette.Read(work));
        var places = Arrange(drawings, out var width, out var height);

        using var bitmap = new SKBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        using var font = new SKFont(painter.Faces.Bold, 13);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        canvas.Clear(new SKColor(0xec, 0xd3, 0xae));
        foreach (var (drawing, at) in drawings.Zip(places))
        {
            using var picture = painter.Open(drawing.Svg, drawing.Path, drawing.Line);
            canvas.Save();
            canvas.Translate(at.X, at.Y);
            canvas.ClipRect(new(0, 0, drawing.Width, drawing.Height));
            canvas.DrawPicture(picture);
            canvas.Restore();
            canvas.DrawText(drawing.Name, at.X, at.Y + drawing.Height + 14, SKTextAlign.Left, font, ink);
        }

        var path = workspace.Full($"artifacts/preview/{Path.GetFileName(name)}.png");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, png.ToArray());
        return path;
    }

    static SKPoint[] Arrange(List<Drawing> drawings, out int width, out int height)
    {
        var at = new SKPoint(Gap, Gap);
        var row = 0f;
        var right = 0f;
        var places = drawings.Select(drawing =>
        {
            if (at.X > Gap && at.X + drawing.Width > Widest)
            {
                at = new(Gap, at.Y + row);
                row = 0;
            }
            var place = at;
            at.X += drawing.Width + Gap;
            right = Math.Max(right, at.X);
            row = Math.Max(row, drawing.Height + Caption + Gap);
            return place;
        }).ToArray();
        (width, height) = ((int)right, (int)(at.Y + row));
        return places;
    }
}

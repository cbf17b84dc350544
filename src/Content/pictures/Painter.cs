using System.Collections.Concurrent;
using SkiaSharp;
using Svg.Skia;

namespace Content.Pictures;

/// <summary>
/// Draws SVG documents into pictures, on as many cores as its callers use. A sprite that was drawn once is not drawn
/// again.
/// </summary>
public sealed class Painter(Typefaces fonts)
{
    /// <summary>Pixels of the largest picture that is kept. Those above are rarely wanted twice, and fill a gigabyte.</summary>
    const int LargestKept = 250_000;

    static readonly ConcurrentDictionary<string, Lazy<Painter>> Shared = [];

    readonly ConcurrentDictionary<string, Lazy<Picture>> drawn = [];

    /// <summary>
    /// The one painter of a project, so that a sprite in several atlases is drawn once. The job runs again when a font
    /// changes.
    /// </summary>
    public static Painter Of(Work work)
    {
        foreach (var font in Typefaces.Files) work.Exists(font);
        return Shared.GetOrAdd(work.Workspace.Root, root => new(() => new(new(work.Workspace)))).Value;
    }

    public Typefaces Faces => fonts;

    public Picture Draw(Drawing drawing) =>
        drawing.Width * drawing.Height > LargestKept
            ? Render(drawing)
            : drawn.GetOrAdd(drawing.Key, _ => new(() => Render(drawing))).Value with { Name = drawing.Name };

    public Picture[] Draw(IEnumerable<Drawing> drawings) => drawings.AsParallel().AsOrdered().Select(Draw).ToArray();

    /// <summary>A document as a Skia picture, for those who draw it into something larger.</summary>
    public SKPicture Open(string svg, string path, int line)
    {
        using var document = new SKSvg();
        document.Settings.TypefaceProviders!.Insert(0, fonts);
        try
        {
            return document.FromSvg(svg) is { } picture
                ? Copy(picture)
                : throw new SourceError(path, line, "svg", "the drawing cannot be read");
        }
        catch (Exception e) when (e is not SourceError)
        {
            throw new SourceError(path, line, "svg", "the drawing cannot be read: " + e.Message);
        }
    }

    Picture Render(Drawing drawing)
    {
        using var picture = Open(drawing.Svg, drawing.Path, drawing.Line);
        return Render(drawing.Name, drawing.Width, drawing.Height, canvas =>
        {
            if (drawing.IsPressed) DrawPressed(canvas, picture, drawing.Width, drawing.Height);
            else canvas.DrawPicture(picture);
        });
    }

    /// <summary>Draws a button as it looks under a finger: a little sunk, and in a brighter, warmer light.</summary>
    static void DrawPressed(SKCanvas canvas, SKPicture picture, int width, int height)
    {
        const int Sink = 4;
        using var light = SKColorFilter.CreateColorMatrix(
        [
            1.28f, 0, 0, 0, 0,
            0, 1.2f, 0, 0, 0,
            0, 0, 1.08f, 0, 0,
            0, 0, 0, 1, 0,
        ]);
        using var paint = new SKPaint { ColorFilter = light };
        var size = 1 - 2f * Sink / Math.Max(width, height);
        canvas.SaveLayer(paint);
        canvas.Scale(size, size, width / 2f, height / 2f);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    /// <summary>Runs a drawing on a clear ground and cuts the result to its visible part.</summary>
    public static Picture Render(string name, int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);
        return Picture.Trim(name, width, height, bitmap.GetPixelSpan());
    }

    // The document owns its picture and takes it along when it goes.
    static SKPicture Copy(SKPicture picture)
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(picture.CullRect).DrawPicture(picture);
        return recorder.EndRecording();
    }
}

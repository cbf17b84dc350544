using SkiaSharp;
using TestHost;

namespace Game.Tests.Brewery;

/// <summary>Several moments of the screen on one picture, to look at.</summary>
sealed class Filmstrip
{
    const int Columns = 2, Shrink = 2;

    readonly List<Picture> moments = [];

    public Picture Add(GameHost game)
    {
        moments.Add(game.TakePicture());
        return moments[^1];
    }

    /// <summary>Saves it beside the other pictures of the tests.</summary>
    public void Keep(string name)
    {
        var (width, height) = (moments[0].Width / Shrink, moments[0].Height / Shrink);
        var rows = (moments.Count + Columns - 1) / Columns;
        using var sheet = new SKBitmap(width * Columns, height * rows, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var canvas = new SKCanvas(sheet);
        foreach (var (i, moment) in moments.Index())
        {
            using var image = SKImage.FromPixelCopy(sheet.Info.WithSize(moment.Width, moment.Height), moment.Rgba);
            canvas.DrawImage(image, SKRect.Create(i % Columns * width, i / Columns * height, width, height), new SKSamplingOptions(SKFilterMode.Linear));
        }
        new Picture(sheet.Width, sheet.Height, sheet.Bytes).Save(Path.Combine(AppContext.BaseDirectory, "pictures", name + ".png"));
    }
}

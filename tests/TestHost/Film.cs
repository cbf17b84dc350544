using SkiaSharp;

namespace TestHost;

/// <summary>
/// Keeps a picture of every step of a test, to look at how things move. <c>FILM=FOLDER ./test NAME</c> leaves a folder
/// for each test.
/// </summary>
sealed class Film
{
    readonly string folder;

    /// <summary>A test that starts the game again goes on with its film.</summary>
    int steps;

    Film(string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);
        steps = Directory.GetFiles(folder).Length;
    }

    /// <summary>Null unless films are wanted.</summary>
    public static Film? Of(string test) =>
        Environment.GetEnvironmentVariable("FILM") is { Length: > 0 } folder ? new(Path.Combine(folder, test)) : null;

    /// <summary>At half the size, so that a minute stays small.</summary>
    public void Add(Picture picture)
    {
        var (width, height) = (picture.Width, picture.Height);
        using var whole = SKImage.FromPixelCopy(new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), picture.Rgba);
        using var half = new SKBitmap(width / 2, height / 2, isOpaque: true);
        whole.ScalePixels(half.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
        using var frame = half.Encode(SKEncodedImageFormat.Jpeg, 90);
        File.WriteAllBytes(Path.Combine(folder, $"{++steps:00000}.jpg"), frame.ToArray());
    }
}

using SkiaSharp;

/// <summary>Takes the pictures that the README shows, into the folder docs.</summary>
public static class ReadmePictures
{
    const int Width = 1920, Height = 1080, Shrink = 2, Quality = 82;

    public static void Run() => Sights.Visit(Width, Height, (name, game) =>
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var whole = SKImage.FromPixelCopy(info, game.TakePicture().Rgba);
        using var small = new SKBitmap(info.WithSize(Width / Shrink, Height / Shrink));
        whole.ScalePixels(small.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
        using var jpeg = small.Encode(SKEncodedImageFormat.Jpeg, Quality);
        Engine.Storage.Write($"docs/{name}.jpg", jpeg.AsSpan());
    });
}

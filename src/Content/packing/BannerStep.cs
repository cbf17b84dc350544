using Content.Pictures;
using SkiaSharp;

namespace Content.Packing;

/// <summary>
/// Puts the banners onto the resource server as PNG files too, each in a folder that changes with its picture.
/// </summary>
public sealed class BannerStep : Step
{
    const string Atlas = "Banner";

    public override IEnumerable<string> Code => ["Content/pictures"];

    public override IEnumerable<Job> Jobs(Workspace workspace) => [new Job("all", Run)];

    static void Run(Work work)
    {
        foreach (var picture in Painter.Of(work)
            .Draw(AtlasPlan.Read(work).Drawings(work, Atlas, Palette.Read(work)) ?? []))
        {
            var file = Encode(picture);
            work.Write($"server/Banner/{Workspace.Hash(file)[..8]}/{picture.Name}.png", file);
        }
    }

    static ReadOnlySpan<byte> Encode(Picture picture)
    {
        using var bitmap = new SKBitmap(
            picture.BoxWidth, picture.BoxHeight, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = bitmap.GetPixelSpan();
        pixels.Clear();
        for (var y = 0; y < picture.Height; y++)
            picture.Pixels.AsSpan(y * picture.Width * 4, picture.Width * 4)
                .CopyTo(pixels[(((picture.Top + y) * picture.BoxWidth + picture.Left) * 4)..]);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}

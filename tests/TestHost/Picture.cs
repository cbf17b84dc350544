using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace TestHost;

/// <summary>A drawn frame. Places count from the bottom left, like touches.</summary>
public sealed class Picture(int width, int height, byte[] rgba)
{
    public int Width => width;

    public int Height => height;

    public byte[] Rgba => rgba;

    /// <summary>Colour of one pixel as 0xRRGGBB.</summary>
    public int At(int x, int y)
    {
        var at = ((height - 1 - y) * width + x) * 4;
        return rgba[at] << 16 | rgba[at + 1] << 8 | rgba[at + 2];
    }

    /// <summary>Number of pixels in an area whose colour passes.</summary>
    public int Count(int left, int bottom, int right, int top, Func<int, bool> passes)
    {
        var count = 0;
        for (var y = bottom; y < top; y++)
        {
            for (var x = left; x < right; x++) count += passes(At(x, y)) ? 1 : 0;
        }

        return count;
    }

    public void Save(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        Marshal.Copy(rgba, 0, bitmap.GetPixels(), rgba.Length);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        Storage.Write(path, png.AsSpan());
    }
}

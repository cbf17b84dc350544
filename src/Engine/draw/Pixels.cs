using SkiaSharp;

namespace Engine;

/// <summary>Helpers for rows of pixels.</summary>
internal static class Pixels
{
    /// <summary>
    /// Decodes a PNG to RGBA with straight alpha, lowest row first. Returns null when it can't be read or is too large.
    /// </summary>
    public static byte[]? FromPng(byte[] png, int largestSide, out int width, out int height)
    {
        width = height = 0;
        using var stream = new SKMemoryStream(png);
        using var codec = SKCodec.Create(stream);
        if (codec == null || codec.Info.Width > largestSide || codec.Info.Height > largestSide) return null;
        (width, height) = (codec.Info.Width, codec.Info.Height);
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* to = pixels)
                if (codec.GetPixels(info, (nint)to) != SKCodecResult.Success) return null;
        }

        FlipRows(pixels, info.RowBytes);
        return pixels;
    }

    /// <summary>Turns the rows upside down.</summary>
    public static void FlipRows(Span<byte> pixels, int bytesPerRow)
    {
        var kept = new byte[bytesPerRow];
        for (int top = 0, bottom = pixels.Length - bytesPerRow; top < bottom; top += bytesPerRow, bottom -= bytesPerRow)
        {
            var upper = pixels.Slice(top, bytesPerRow);
            var lower = pixels.Slice(bottom, bytesPerRow);
            upper.CopyTo(kept);
            lower.CopyTo(upper);
            kept.CopyTo(lower);
        }
    }
}

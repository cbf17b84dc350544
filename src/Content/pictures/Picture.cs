using System.Runtime.InteropServices;
using SkiaSharp;

namespace Content.Pictures;

/// <summary>
/// A drawn sprite: its box, the drawn part of it (from the top left), and that part's pixels as straight RGBA, top row
/// first.
/// </summary>
public sealed record Picture(
    string Name, int BoxWidth, int BoxHeight, int Left, int Top, int Width, int Height, byte[] Pixels)
{
    /// <summary>Columns of the drawn part's middle that <see cref="Pixels"/> and <see cref="Width"/> lack.</summary>
    public int Folded { get; private init; }

    /// <summary>The whole box as a file.</summary>
    public byte[] ToPng()
    {
        using var bitmap = new SKBitmap(BoxWidth, BoxHeight, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var pixels = bitmap.GetPixelSpan();
        pixels.Clear();
        for (var row = 0; row < Height; row++)
            Pixels.AsSpan(row * Width * 4, Width * 4)
                .CopyTo(pixels[(((Top + row) * BoxWidth + Left) * 4)..]);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>
    /// The picture without the equal columns round its middle. A window or a panel is little more than its two ends
    /// then, and nothing is lost.
    /// </summary>
    public Picture Fold()
    {
        // Both ends keep some of the equal columns, so that filtering at the fold finds nothing else.
        const int Margin = 2;
        var end = Width / 2;
        while (end > 0 && EqualsMiddle(end - 1) && EqualsMiddle(Width - end)) end--;
        end += Margin;
        if (2 * end >= Width) return this;

        var pixels = new byte[2 * end * Height * 4];
        for (var y = 0; y < Height; y++)
        {
            var row = Pixels.AsSpan(y * Width * 4, Width * 4);
            row[..(end * 4)].CopyTo(pixels.AsSpan(y * end * 8));
            row[^(end * 4)..].CopyTo(pixels.AsSpan(y * end * 8 + end * 4));
        }
        return this with { Width = 2 * end, Pixels = pixels, Folded = Width - 2 * end };
    }

    bool EqualsMiddle(int column)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(Pixels);
        for (var row = 0; row < pixels.Length; row += Width)
            if (pixels[row + column] != pixels[row + Width / 2]) return false;
        return true;
    }

    /// <summary>Cuts premultiplied RGBA to its visible part; an empty picture keeps one clear pixel.</summary>
    public static Picture Trim(string name, int width, int height, ReadOnlySpan<byte> premultiplied)
    {
        int left = width, right = -1, top = -1, bottom = -1;
        for (var y = 0; y < height; y++)
        {
            var row = premultiplied.Slice(y * width * 4, width * 4);
            if (row.IndexOfAnyExcept((byte)0) < 0) continue;
            if (top < 0) top = y;
            bottom = y;
            var x = 0;
            while (x < left && row[x * 4 + 3] == 0) x++;
            left = Math.Min(left, x);
            x = width - 1;
            while (x > right && row[x * 4 + 3] == 0) x--;
            right = Math.Max(right, x);
        }
        if (right < 0)
        {
            left = 0;
            right = 0;
            top = 0;
            bottom = 0;
        }
        var (w, h) = (right - left + 1, bottom - top + 1);
        var pixels = new byte[w * h * 4];
        for (var y = 0; y < h; y++)
            Straighten(premultiplied.Slice(((top + y) * width + left) * 4, w * 4), pixels.AsSpan(y * w * 4));
        return new(name, width, height, left, top, w, h, pixels);
    }

    static void Straighten(ReadOnlySpan<byte> from, Span<byte> to)
    {
        for (var i = 0; i < from.Length; i += 4)
        {
            int a = from[i + 3];
            if (a == 0) continue;
            to[i + 3] = (byte)a;
            for (var c = i; c < i + 3; c++)
                to[c] = a == 255 ? from[c] : (byte)Math.Min(255, (from[c] * 255 + a / 2) / a);
        }
    }
}

using System.Buffers.Binary;

namespace Engine;

/// <summary>Decodes ETC1: blocks of 4 x 4 pixels, each half with one colour and steps of brightness.</summary>
internal static class Etc1
{
    static readonly int[][] steps = [[2, 8], [5, 17], [9, 29], [13, 42], [18, 60], [24, 80], [33, 106], [47, 183]];

    /// <summary>Returns opaque RGBA pixels, with the rows in the order of the data.</summary>
    public static byte[] Decode(int width, int height, byte[] data)
    {
        var pixels = new byte[width * height * 4];
        var across = (width + 3) / 4;
        for (var i = 0; i < across * ((height + 3) / 4); i++)
            DecodeBlock(BinaryPrimitives.ReadUInt64BigEndian(data.AsSpan(i * 8)), i % across * 4, i / across * 4, width,
                height, pixels);
        return pixels;
    }

    static void DecodeBlock(ulong block, int left, int top, int width, int height, byte[] pixels)
    {
        Span<int> colors = stackalloc int[6];
        for (var channel = 0; channel < 3; channel++)
            (colors[channel], colors[channel + 3]) =
                BaseColors((int)(block >> 56 - channel * 8) & 255, (block >> 33 & 1) != 0);
        var besideEachOther = (block >> 32 & 1) == 0;
        for (var x = 0; x < 4 && left + x < width; x++)
        {
            for (var y = 0; y < 4 && top + y < height; y++)
            {
                var second = (besideEachOther ? x : y) >= 2;
                var table = steps[(int)(block >> (second ? 34 : 37)) & 7];
                var bit = x * 4 + y;
                var step = table[(int)(block >> bit) & 1];
                if ((block >> bit + 16 & 1) != 0) step = -step;
                var to = ((top + y) * width + left + x) * 4;
                for (var channel = 0; channel < 3; channel++)
                    pixels[to + channel] = (byte)Math.Clamp(colors[channel + (second ? 3 : 0)] + step, 0, 255);
                pixels[to + 3] = 255;
            }
        }
    }

    /// <summary>
    /// Returns a block's two base colours: two of 4 bits, or one of 5 bits and its difference to the other.
    /// </summary>
    static (int First, int Second) BaseColors(int value, bool difference)
    {
        if (!difference) return ((value >> 4) * 17, (value & 15) * 17);
        var first = value >> 3;
        var second = first + ((value & 7) ^ 4) - 4 & 31;
        return (first << 3 | first >> 2, second << 3 | second >> 2);
    }
}

using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// Decodes PVRTC with 4 bits a pixel: two small images, each enlarged four times, are mixed in a ratio that every pixel
/// has.
/// </summary>
internal static class Pvrtc
{
    /// <summary>The second image's share in eighths, by mode and value.</summary>
    static readonly int[] mixed = [0, 3, 5, 8, 0, 4, 4, 8];

    /// <summary>RGBA, opaque, rows in the order of the data.</summary>
    public static byte[] Decode(int width, int height, byte[] data)
    {
        int across = Math.Max(width, 8) / 4, down = Math.Max(height, 8) / 4;
        var pixels = new byte[width * height * 4];
        Span<int> a = stackalloc int[3];
        Span<int> b = stackalloc int[3];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                a.Clear();
                b.Clear();
                // A block's colours belong to its middle, so each pixel lies between the colours of four blocks, also
                // across the edges.
                int left = (x + 2) / 4 + across - 1, top = (y + 2) / 4 + down - 1, u = x + 2 & 3, v = y + 2 & 3;
                for (var i = 0; i < 4; i++)
                {
                    var colors = Word(data, (left + (i & 1)) % across, (top + (i >> 1)) % down, across, down, 4);
                    var weight = ((i & 1) == 0 ? 4 - u : u) * (i < 2 ? 4 - v : v);
                    AddFirst(a, colors, weight);
                    AddSecond(b, colors >> 16, weight);
                }

                var mode = Word(data, x / 4, y / 4, across, down, 4) & 1;
                var value = Word(data, x / 4, y / 4, across, down, 0) >> ((y & 3) * 4 + (x & 3)) * 2 & 3;
                var ratio = mixed[mode * 4 + value];
                var to = (y * width + x) * 4;
                for (var channel = 0; channel < 3; channel++)
                    pixels[to + channel] = (byte)((Widen(a[channel]) * (8 - ratio) + Widen(b[channel]) * ratio) / 8);
                pixels[to + 3] = 255;
            }
        }

        return pixels;
    }

    /// <summary>Converts from 5 bits times 16 to 8 bits.</summary>
    static int Widen(int sum) => (sum >> 6) + (sum >> 1);

    static void AddFirst(Span<int> sum, uint color, int weight)
    {
        if ((color & 0x8000) != 0) Add(sum, color >> 10 & 31, color >> 5 & 31, From4(color >> 1 & 15), weight);
        else Add(sum, From4(color >> 8 & 15), From4(color >> 4 & 15), (color >> 1 & 7) << 2 | (color >> 2 & 3), weight);
    }

    static void AddSecond(Span<int> sum, uint color, int weight)
    {
        if ((color & 0x8000) != 0) Add(sum, color >> 10 & 31, color >> 5 & 31, color & 31, weight);
        else Add(sum, From4(color >> 8 & 15), From4(color >> 4 & 15), From4(color & 15), weight);
    }

    static void Add(Span<int> sum, uint red, uint green, uint blue, int weight)
    {
        sum[0] += (int)red * weight;
        sum[1] += (int)green * weight;
        sum[2] += (int)blue * weight;
    }

    static uint From4(uint value) => value << 1 | value >> 3;

    /// <summary>Blocks are stored along a Z curve, as far as the shorter side goes.</summary>
    static uint Word(byte[] data, int x, int y, int across, int down, int offset)
    {
        var place = 0;
        var shared = int.Log2(Math.Min(across, down));
        for (var bit = 0; bit < shared; bit++) place |= (y >> bit & 1) << bit * 2 | (x >> bit & 1) << bit * 2 + 1;
        place |= (across > down ? x : y) >> shared << shared * 2;
        return BinaryPrimitives.ReadUInt32LittleEndian(data.AsSpan(place * 8 + offset));
    }
}

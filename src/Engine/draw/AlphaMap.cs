using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Tells in constant time whether a part of a texture is all clear or all opaque, by blocks of 8 x 8 texels.
/// </summary>
internal sealed class AlphaMap
{
    const int Block = 8;

    readonly int width, height, stride;

    /// <summary>
    /// Summed-area tables. Each entry counts the blocks below and left of it that are not all clear, or not all opaque.
    /// </summary>
    readonly int[] notClear, notOpaque;

    /// <summary>Takes four bytes for each texel; the mask picks the alpha out of them.</summary>
    public AlphaMap(int width, int height, byte[] bytes, uint alphaMask)
    {
        (this.width, this.height) = (width, height);
        var columns = (width + Block - 1) / Block;
        var rows = (height + Block - 1) / Block;
        stride = columns + 1;
        notClear = new int[stride * (rows + 1)];
        notOpaque = new int[notClear.Length];
        var texels = MemoryMarshal.Cast<byte, uint>(bytes.AsSpan());
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var (inAny, inAll) = Bits(texels, column * Block, row * Block);
                var at = (row + 1) * stride + column + 1;
                Accumulate(notClear, at, (inAny & alphaMask) != 0);
                Accumulate(notOpaque, at, (inAll & alphaMask) != alphaMask);
            }
        }
    }

    /// <summary>Tells how the texels between two texture coordinates cover what lies behind them.</summary>
    public Cover Between(float u0, float v0, float u1, float v1, bool repeats)
    {
        var (left, right) = Blocks(u0, u1, width, repeats);
        var (bottom, top) = Blocks(v0, v1, height, repeats);
        int Sum(int[] table) =>
            table[top * stride + right] - table[top * stride + left] - table[bottom * stride + right]
            + table[bottom * stride + left];

        return Sum(notClear) == 0 ? Cover.None : Sum(notOpaque) == 0 ? Cover.Fully : Cover.Partly;
    }

    /// <summary>
    /// Returns the first block that a range of texture coordinates touches, and the one behind the last.
    /// </summary>
    static (int From, int To) Blocks(float one, float other, int size, bool repeats)
    {
        var turn = repeats ? MathF.Floor(MathF.Min(one, other)) : 0;
        // The filter also reads the neighbouring texel.
        var from = (int)MathF.Floor((MathF.Min(one, other) - turn) * size - 1);
        var to = (int)MathF.Floor((MathF.Max(one, other) - turn) * size + 1);
        if (repeats && (from < 0 || to >= size))
        {
            from = 0;
            to = size;
        }
        return (Math.Clamp(from, 0, size - 1) / Block, Math.Clamp(to, 0, size - 1) / Block + 1);
    }

    (uint InAny, uint InAll) Bits(ReadOnlySpan<uint> texels, int left, int bottom)
    {
        uint inAny = 0, inAll = uint.MaxValue;
        for (var y = bottom; y < Math.Min(bottom + Block, height); y++)
        {
            foreach (var texel in texels.Slice(y * width + left, Math.Min(Block, width - left)))
            {
                inAny |= texel;
                inAll &= texel;
            }
        }
        return (inAny, inAll);
    }

    void Accumulate(int[] table, int at, bool counts) =>
        table[at] = (counts ? 1 : 0) + table[at - 1] + table[at - stride] - table[at - stride - 1];
}

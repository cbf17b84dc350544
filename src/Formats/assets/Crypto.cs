using System.Buffers.Binary;

namespace Qvam;

/// <summary>
/// The scrambler of asset list and items. It hides nothing from anybody who has the game; the hash finds damage.
/// </summary>
public static class Crypto
{
    /// <summary>
    /// Unscrambles into a buffer at least as long, which may be the same one, and returns the hash of the plain bytes.
    /// </summary>
    public static ulong Decode(ReadOnlySpan<byte> src, Span<byte> dst, ulong key)
    {
        Span<byte> keys = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64LittleEndian(keys, key);
        byte previous = keys[0], sum = 0;
        var hash = Hash.Start;
        for (var i = 0; i < src.Length; i++)
        {
            var scrambled = src[i];
            var plain = (byte)((byte)(scrambled - sum) ^ previous);
            dst[i] = plain;
            hash = hash * Hash.Prime ^ plain;
            sum += keys[i + 1 & 7];
            previous = scrambled;
        }
        return hash;
    }

    /// <summary>Scrambles in place and returns the hash of the plain bytes.</summary>
    public static ulong Encode(Span<byte> bytes, ulong key)
    {
        Span<byte> keys = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64LittleEndian(keys, key);
        byte previous = keys[0], sum = 0;
        var hash = Hash.Start;
        for (var i = 0; i < bytes.Length; i++)
        {
            hash = hash * Hash.Prime ^ bytes[i];
            bytes[i] = previous = (byte)((bytes[i] ^ previous) + sum);
            sum += keys[i + 1 & 7];
        }
        return hash;
    }
}

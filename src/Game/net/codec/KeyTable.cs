using System.Text;

namespace MessagePack;

/// <summary>The keys of a record, found by their bytes: no text is ever made of a key.</summary>
public sealed class KeyTable
{
    /// <summary>Each key as a whole MessagePack string.</summary>
    public byte[][] Encoded { get; }

    public KeyTable(params string[] keys) => Encoded = Array.ConvertAll(keys, Encode);

    /// <summary>
    /// Reads a key and returns its index, or -1. The key that stands at <paramref name="expected"/> in the table is
    /// tried first.
    /// </summary>
    public int Read(byte[] bytes, ref int at, int expected)
    {
        if (expected < Encoded.Length && bytes.AsSpan(at).StartsWith(Encoded[expected]))
        {
            at += Encoded[expected].Length;
            return expected;
        }
        return Find(Unpack.Key(bytes, ref at));
    }

    int Find(ReadOnlySpan<byte> key)
    {
        for (var i = 0; i < Encoded.Length; i++)
        {
            if (key.SequenceEqual(Encoded[i].AsSpan(1))) return i;
        }
        return -1;
    }

    static byte[] Encode(string key)
    {
        if (key.Length is 0 or > 31) throw new ArgumentException($"The key \"{key}\" must have 1 to 31 letters.");
        return [(byte)(Code.FixString | key.Length), .. Encoding.ASCII.GetBytes(key)];
    }
}

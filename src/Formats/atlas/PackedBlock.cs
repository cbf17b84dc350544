using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Formats;

/// <summary>
/// The packing of atlas pixels: a length, then tokens. A positive int16 is followed by that many plain bytes;
/// a negative one says how far back to copy from, and a uint16 says how many bytes.
/// </summary>
public static class PackedBlock
{
    const int HashBits = 17, ShortestMatch = 8, FarthestMatch = 32768, LongestMatch = ushort.MaxValue,
        LongestPlain = short.MaxValue;

    /// <summary>Unpacks the block at the reader's position and moves behind it.</summary>
    public static byte[] Read(Qv.BinaryReader reader, int expected)
    {
        var length = reader.GetInt();
        if (length != expected)
            throw new InvalidDataException($"a packed block unpacks to {length} bytes where {expected} belong");
        // The densest token is 4 bytes for the longest match.
        if (length / LongestMatch > reader.Left / 4) throw Damaged("ends early");
        var output = new byte[length];
        reader.Pos += Unpack(reader.Data.AsSpan(reader.Pos), output);
        return output;
    }

    /// <summary>Fills the output from tokens and returns how many input bytes they took.</summary>
    public static int Unpack(ReadOnlySpan<byte> input, Span<byte> output)
    {
        int from = 0, to = 0;
        while (to < output.Length)
        {
            if (input.Length - from < 2) throw Damaged("ends early");
            int token = BinaryPrimitives.ReadInt16LittleEndian(input[from..]);
            from += 2;
            if (token > 0)
            {
                if (token > input.Length - from || token > output.Length - to)
                    throw Damaged("holds a run of plain bytes that is too long");
                input.Slice(from, token).CopyTo(output[to..]);
                from = from + token;
                to = to + token;
            }
            else if (token < 0)
            {
                if (input.Length - from < 2) throw Damaged("ends early");
                int count = BinaryPrimitives.ReadUInt16LittleEndian(input[from..]);
                from += 2;
                if (to + token < 0 || count > output.Length - to) throw Damaged("copies from or to a place outside");
                Repeat(output, to, -token, count);
                to += count;
            }
        }
        return from;
    }

    /// <summary>Packs bytes into a block with its length in front.</summary>
    public static byte[] Pack(ReadOnlySpan<byte> input)
    {
        var output = new MemoryStream(input.Length / 8 + 64);
        Span<byte> word = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(word, input.Length);
        output.Write(word);
        var last = new int[1 << HashBits];
        Array.Fill(last, -1);
        int plain = 0, at = 0;
        while (at + ShortestMatch <= input.Length)
        {
            var eight = MemoryMarshal.Read<ulong>(input[at..]);
            var slot = (int)(eight * 0x9E3779B97F4A7C15UL >> (64 - HashBits));
            var seen = last[slot];
            last[slot] = at;
            var length = seen >= 0 && at - seen <= FarthestMatch ? MatchLength(input, seen, at) : 0;
            var back = at - seen;
            // The pixel before: plain faces are long rows of one colour.
            var same = at >= 4 ? MatchLength(input, at - 4, at) : 0;
            if (same >= length)
            {
                length = same;
                back = 4;
            }
            if (length < ShortestMatch)
            {
                at++;
                continue;
            }
            WritePlain(output, input[plain..at]);
            BinaryPrimitives.WriteInt16LittleEndian(word, (short)-back);
            BinaryPrimitives.WriteUInt16LittleEndian(word[2..], (ushort)length);
            output.Write(word);
            plain = at += length;
        }
        WritePlain(output, input[plain..]);
        return output.ToArray();
    }

    static void Repeat(Span<byte> output, int to, int back, int count)
    {
        // Doubling: what was just written repeats with the same period.
        while (count > 0)
        {
            var piece = Math.Min(count, back);
            output.Slice(to - back, piece).CopyTo(output[to..]);
            to = to + piece;
            count = count - piece;
            back = back + piece;
        }
    }

    static int MatchLength(ReadOnlySpan<byte> input, int seen, int at)
    {
        var most = Math.Min(LongestMatch, input.Length - at);
        return input.Slice(at, most).CommonPrefixLength(input[seen..]);
    }

    static void WritePlain(MemoryStream output, ReadOnlySpan<byte> bytes)
    {
        Span<byte> word = stackalloc byte[2];
        for (; bytes.Length > 0; bytes = bytes[Math.Min(bytes.Length, LongestPlain)..])
        {
            var piece = bytes[..Math.Min(bytes.Length, LongestPlain)];
            BinaryPrimitives.WriteInt16LittleEndian(word, (short)piece.Length);
            output.Write(word);
            output.Write(piece);
        }
    }

    static InvalidDataException Damaged(string how) => new($"a packed block {how}");
}

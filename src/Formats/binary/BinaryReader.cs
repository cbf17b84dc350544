using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Qv;

/// <summary>
/// Reads a file's values one after the other: lowest byte first, nothing aligned, texts ended by a zero.
/// </summary>
public class BinaryReader
{
    /// <summary>Finds the bytes of a file that comes with the game; the game sets it at its start.</summary>
    public static Func<string, byte[]?> LoadResource = name => throw new FileNotFoundException($"nothing loads {name}");

    byte[] data_ = [];
    int pos_;
    bool ready_;

    /// <summary>Without data: it comes later with <see cref="SetData"/>.</summary>
    public BinaryReader() { }

    public BinaryReader(byte[] data) => SetData(data);

    /// <summary>Reads a file that comes with the game, by its name.</summary>
    public BinaryReader(string name) =>
        SetData(LoadResource(name) ?? throw new FileNotFoundException($"the game has no file {name}"));

    public bool Ready => ready_;
    public int Size => data_.Length;
    public byte[] Data => data_;

    public int Pos
    {
        get => pos_;
        set => pos_ = global::System.Math.Clamp(value, 0, Size);
    }

    /// <summary>Bytes from here to the end.</summary>
    public int Left => data_.Length - pos_;

    public byte this[int position]
    {
        get => data_[position];
        set => data_[position] = value;
    }

    public void SetData(byte[] data)
    {
        data_ = data;
        pos_ = 0;
        ready_ = true;
    }

    public bool GetBool() => GetByte() != 0;

    public byte GetByte() => Take(1)[0];

    public short GetShort() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));

    public int GetInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public uint GetUint() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));

    public long GetLong() => BinaryPrimitives.ReadInt64LittleEndian(Take(8));

    public ulong GetUlong() => BinaryPrimitives.ReadUInt64LittleEndian(Take(8));

    public float GetFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    /// <summary>UTF-16 up to a zero unit.</summary>
    public string GetString()
    {
        for (var end = pos_; end + 2 <= data_.Length; end += 2)
            if (data_[end] == 0 && data_[end + 1] == 0)
            {
                var text = new string(MemoryMarshal.Cast<byte, char>(data_.AsSpan(pos_, end - pos_)));
                pos_ = end + 2;
                return text;
            }
        throw new ArgumentOutOfRangeException(null, $"the text at byte {pos_} has no end");
    }

    /// <summary>One byte for each character, up to a zero byte.</summary>
    public string GetStringAscii()
    {
        var length = data_.AsSpan(pos_).IndexOf((byte)0);
        if (length < 0)
            throw new ArgumentOutOfRangeException(null, $"the text at byte {pos_} has no end");
        var text = Encoding.Latin1.GetString(data_, pos_, length);
        pos_ += length + 1;
        return text;
    }

    public byte[] GetByteArray(int size) => Take(size).ToArray();

    /// <summary>The next bytes without a copy.</summary>
    public ReadOnlySpan<byte> Take(int size)
    {
        if (size < 0 || size > Left)
            throw new ArgumentOutOfRangeException(null, $"{size} bytes are wanted at byte {pos_}, {Left} are left");
        var bytes = data_.AsSpan(pos_, size);
        pos_ += size;
        return bytes;
    }

    /// <summary>
    /// A count of records of at least so many bytes each: refused when they cannot all be there, before anything is
    /// reserved for them.
    /// </summary>
    public int GetCount(int smallestRecord)
    {
        var count = GetInt();
        if (count < 0 || (long)count * smallestRecord > Left)
            throw new InvalidDataException(
                $"a count of {count} at byte {pos_ - 4} is more than the {Left} bytes behind it can hold");
        return count;
    }
}

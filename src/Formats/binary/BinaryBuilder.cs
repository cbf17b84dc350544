/*
 * Appends values to one growing buffer, lowest byte first and without padding, and hands out a
 * copy at the end. Each fixed-size value reserves its bytes through Place, directly or by way of a
 * smaller Add; only raw byte spans go straight to the buffer. No types or lengths are stored, so a
 * reader must ask for the same values in the same order.
 */
using System.Buffers;
using System.Buffers.Binary;

namespace Qv;

/// <summary>Writes values the way <see cref="BinaryReader"/> reads them.</summary>
public sealed class BinaryBuilder
{
    readonly ArrayBufferWriter<byte> data_ = new();

    public int Size => data_.WrittenCount;

    public void Clear() => data_.ResetWrittenCount();

    public byte[] GetArray() => data_.WrittenSpan.ToArray();

    public void Add(bool value) => Add(value ? (byte)1 : (byte)0);

    public void Add(byte value) => Place(1)[0] = value;

    public void Add(short value) => BinaryPrimitives.WriteInt16LittleEndian(Place(2), value);

    public void Add(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Place(2), value);

    public void Add(int value) => BinaryPrimitives.WriteInt32LittleEndian(Place(4), value);

    public void Add(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Place(4), value);

    public void Add(long value) => BinaryPrimitives.WriteInt64LittleEndian(Place(8), value);

    public void Add(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Place(8), value);

    public void Add(float value) => BinaryPrimitives.WriteSingleLittleEndian(Place(4), value);

    public void Add(char value) => Add((ushort)value);

    /// <summary>UTF-16 and a zero unit.</summary>
    public void Add(string text)
    {
        // "Hi" takes six bytes: 48 00 69 00 00 00.
        foreach (var unit in text)
            Add(unit);
        Add('\0');
    }

    /// <summary>The low byte of each character and a zero byte.</summary>
    public void AddAscii(string text)
    {
        foreach (var character in text)
            Add((byte)character);
        Add((byte)0);
    }

    public void Add(ReadOnlySpan<byte> bytes) => data_.Write(bytes);

    Span<byte> Place(int size)
    {
        // GetSpan may give more than was asked for, hence the cut. The result must be filled
        // before the next write, which may move the buffer.
        var place = data_.GetSpan(size)[..size];
        data_.Advance(size);
        return place;
    }
}

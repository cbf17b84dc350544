using System.Buffers.Binary;
using System.Text;

namespace MessagePack;

/// <summary>
/// Writes single values into a growing buffer, each in its shortest form, and moves the offset behind them.
/// </summary>
public static class Pack
{
    /// <summary>Makes room for so many bytes behind the offset.</summary>
    public static void Reserve(ref byte[] bytes, int at, int count)
    {
        if (bytes.Length - at < count)
            Array.Resize(ref bytes, Math.Max(checked(at + count), (int)Math.Min(bytes.Length * 2L, Array.MaxLength)));
    }

    public static void Nil(ref byte[] bytes, ref int at) => Byte(ref bytes, ref at, Code.Nil);

    public static void Bool(ref byte[] bytes, ref int at, bool value) =>
        Byte(ref bytes, ref at, value ? Code.True : Code.False);

    /// <summary>Numbers from 0 on take the unsigned forms, the others the signed ones.</summary>
    public static void Int(ref byte[] bytes, ref int at, long value)
    {
        Reserve(ref bytes, at, 9);
        if (value is >= -32 and <= 127) bytes[at++] = (byte)value;
        else if (value >= 0) UInt(bytes, ref at, (ulong)value);
        else SignedInt(bytes, ref at, value);
    }

    static void UInt(byte[] bytes, ref int at, ulong value)
    {
        if (value <= byte.MaxValue) Put(bytes, ref at, Code.UInt8, value, 1);
        else if (value <= ushort.MaxValue) Put(bytes, ref at, Code.UInt16, value, 2);
        else if (value <= uint.MaxValue) Put(bytes, ref at, Code.UInt32, value, 4);
        else Put(bytes, ref at, Code.UInt64, value, 8);
    }

    static void SignedInt(byte[] bytes, ref int at, long value)
    {
        if (value >= sbyte.MinValue) Put(bytes, ref at, Code.Int8, (ulong)value, 1);
        else if (value >= short.MinValue) Put(bytes, ref at, Code.Int16, (ulong)value, 2);
        else if (value >= int.MinValue) Put(bytes, ref at, Code.Int32, (ulong)value, 4);
        else Put(bytes, ref at, Code.Int64, (ulong)value, 8);
    }

    public static void Float(ref byte[] bytes, ref int at, float value)
    {
        Reserve(ref bytes, at, 5);
        Put(bytes, ref at, Code.Float32, BitConverter.SingleToUInt32Bits(value), 4);
    }

    public static void String(ref byte[] bytes, ref int at, string? value)
    {
        if (value == null)
        {
            Nil(ref bytes, ref at);
            return;
        }
        var length = Encoding.UTF8.GetByteCount(value);
        Reserve(ref bytes, at, length + 5);
        if (length < 32) bytes[at++] = (byte)(Code.FixString | length);
        else if (length <= byte.MaxValue) Put(bytes, ref at, Code.String8, (ulong)length, 1);
        else if (length <= ushort.MaxValue) Put(bytes, ref at, Code.String16, (ulong)length, 2);
        else Put(bytes, ref at, Code.String32, (ulong)length, 4);
        at += Encoding.UTF8.GetBytes(value, bytes.AsSpan(at));
    }

    public static void MapHeader(ref byte[] bytes, ref int at, int count) =>
        Header(ref bytes, ref at, count, Code.FixMap, Code.Map16);

    public static void ArrayHeader(ref byte[] bytes, ref int at, int count) =>
        Header(ref bytes, ref at, count, Code.FixArray, Code.Array16);

    /// <summary>Copies bytes that are MessagePack already.</summary>
    public static void Raw(ref byte[] bytes, ref int at, byte[] value)
    {
        Reserve(ref bytes, at, value.Length);
        value.AsSpan().CopyTo(bytes.AsSpan(at));
        at += value.Length;
    }

    static void Header(ref byte[] bytes, ref int at, int count, byte shortCode, byte longCode)
    {
        Reserve(ref bytes, at, 5);
        if (count < 16) bytes[at++] = (byte)(shortCode | count);
        else if (count <= ushort.MaxValue) Put(bytes, ref at, longCode, (ulong)count, 2);
        else Put(bytes, ref at, (byte)(longCode + 1), (ulong)count, 4);
    }

    static void Byte(ref byte[] bytes, ref int at, byte value)
    {
        Reserve(ref bytes, at, 1);
        bytes[at++] = value;
    }

    /// <summary>A type byte and the lowest bytes of a number, highest first.</summary>
    static void Put(byte[] bytes, ref int at, byte code, ulong value, int size)
    {
        bytes[at++] = code;
        for (var shift = (size - 1) * 8; shift >= 0; shift -= 8) bytes[at++] = (byte)(value >> shift);
    }
}

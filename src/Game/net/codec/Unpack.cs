using System.Buffers.Binary;
using System.Text;

namespace MessagePack;

/// <summary>
/// Reads single values and moves the offset behind them. Bytes that are no such value, or end too early, throw
/// <see cref="InvalidDataException"/>.
/// </summary>
public static class Unpack
{
    /// <summary>Whether a nil comes next; only then the offset moves.</summary>
    public static bool Nil(byte[] bytes, ref int at)
    {
        if (Peek(bytes, at) != Code.Nil) return false;
        at++;
        return true;
    }

    /// <summary>A number of 32 bits; the 64-bit forms are refused, whatever they hold.</summary>
    public static int Int(byte[] bytes, ref int at)
    {
        var code = Peek(bytes, at);
        if (code < Code.FixMap)
        {
            at++;
            return code;
        }
        var value = code is Code.UInt64 or Code.Int64 ? throw Unexpected(code, at) : Long(bytes, ref at);
        return value <= int.MaxValue
            ? (int)value
            : throw new InvalidDataException($"The number {value} is too large for its field.");
    }

    /// <summary>A number in any whole form.</summary>
    public static long Long(byte[] bytes, ref int at)
    {
        var code = Peek(bytes, at++);
        switch (code)
        {
            case < Code.FixMap: return code;
            case > Code.Map32: return (sbyte)code;
            case Code.UInt8: return Take(bytes, ref at, 1)[0];
            case Code.UInt16: return BinaryPrimitives.ReadUInt16BigEndian(Take(bytes, ref at, 2));
            case Code.UInt32: return BinaryPrimitives.ReadUInt32BigEndian(Take(bytes, ref at, 4));
            case Code.UInt64:
                var value = BinaryPrimitives.ReadUInt64BigEndian(Take(bytes, ref at, 8));
                return value <= long.MaxValue
                    ? (long)value
                    : throw new InvalidDataException($"The number {value} is too large for its field.");
            case Code.Int8: return (sbyte)Take(bytes, ref at, 1)[0];
            case Code.Int16: return BinaryPrimitives.ReadInt16BigEndian(Take(bytes, ref at, 2));
            case Code.Int32: return BinaryPrimitives.ReadInt32BigEndian(Take(bytes, ref at, 4));
            case Code.Int64: return BinaryPrimitives.ReadInt64BigEndian(Take(bytes, ref at, 8));
            default: throw Unexpected(code, at - 1);
        }
    }

    public static bool Bool(byte[] bytes, ref int at)
    {
        var code = Peek(bytes, at);
        if (code is not (Code.True or Code.False)) throw Unexpected(code, at);
        at++;
        return code == Code.True;
    }

    /// <summary>A float, or any whole number.</summary>
    public static float Float(byte[] bytes, ref int at)
    {
        if (Peek(bytes, at) != Code.Float32) return Long(bytes, ref at);
        at++;
        return BinaryPrimitives.ReadSingleBigEndian(Take(bytes, ref at, 4));
    }

    public static string? String(byte[] bytes, ref int at) =>
        Nil(bytes, ref at) ? null : Encoding.UTF8.GetString(Text(bytes, ref at));

    /// <summary>The UTF-8 bytes of a string; none for nil.</summary>
    public static ReadOnlySpan<byte> Key(byte[] bytes, ref int at) => Nil(bytes, ref at) ? [] : Text(bytes, ref at);

    /// <summary>The number of entries; never more than the rest of the bytes can hold.</summary>
    public static int MapHeader(byte[] bytes, ref int at) => Count(bytes, ref at, Code.FixMap, Code.Map16, 2);

    /// <summary>The number of elements; never more than the rest of the bytes can hold.</summary>
    public static int ArrayHeader(byte[] bytes, ref int at) => Count(bytes, ref at, Code.FixArray, Code.Array16, 1);

    /// <summary>
    /// Passes over whole values with everything in them. A loop, so that deep nesting costs no stack.
    /// </summary>
    public static void Skip(byte[] bytes, ref int at, long values = 1)
    {
        for (; values > 0; values--)
        {
            var code = Peek(bytes, at);
            if (code is >= Code.FixMap and < Code.FixArray or Code.Map16 or Code.Map32)
                values += 2L * MapHeader(bytes, ref at);
            else if (code is >= Code.FixArray and < Code.FixString or Code.Array16 or Code.Array32)
                values += ArrayHeader(bytes, ref at);
            else SkipPlain(bytes, ref at, code);
        }
    }

    static void SkipPlain(byte[] bytes, ref int at, byte code)
    {
        at++;
        var length = code switch
        {
            < Code.FixMap or > Code.Map32 or Code.Nil or Code.False or Code.True => 0,
            < Code.Nil => code & 31,
            Code.UInt8 or Code.Int8 => 1,
            Code.UInt16 or Code.Int16 => 2,
            Code.UInt32 or Code.Int32 or Code.Float32 => 4,
            Code.UInt64 or Code.Int64 or Code.Float64 => 8,
            Code.String8 or Code.Bytes8 => Length(bytes, ref at, 1),
            Code.String16 or Code.Bytes16 => Length(bytes, ref at, 2),
            Code.String32 or Code.Bytes32 => Length(bytes, ref at, 4),
            Code.Extension8 => Length(bytes, ref at, 1) + 1,
            Code.Extension16 => Length(bytes, ref at, 2) + 1,
            Code.Extension32 => Length(bytes, ref at, 4) + 1,
            >= Code.FixExtension1 and <= Code.FixExtension16 => (1 << (code - Code.FixExtension1)) + 1,
            _ => throw Unexpected(code, at - 1),
        };
        Take(bytes, ref at, length);
    }

    static ReadOnlySpan<byte> Text(byte[] bytes, ref int at)
    {
        var code = Peek(bytes, at++);
        var length = code switch
        {
            >= Code.FixString and < Code.Nil => code & 31,
            Code.String8 => Length(bytes, ref at, 1),
            Code.String16 => Length(bytes, ref at, 2),
            Code.String32 => Length(bytes, ref at, 4),
            _ => throw Unexpected(code, at - 1),
        };
        return Take(bytes, ref at, length);
    }

    static int Count(byte[] bytes, ref int at, byte shortCode, byte longCode, int leastSize)
    {
        var code = Peek(bytes, at++);
        var count = (code & 0xf0) == shortCode ? code & 15
            : code == longCode ? Length(bytes, ref at, 2)
            : code == longCode + 1 ? Length(bytes, ref at, 4)
            : throw Unexpected(code, at - 1);
        return count <= (bytes.Length - at) / leastSize ? count : throw Short();
    }

    /// <summary>A length of so many bytes, which the bytes that are left must hold.</summary>
    static int Length(byte[] bytes, ref int at, int size)
    {
        var length = 0L;
        foreach (var part in Take(bytes, ref at, size)) length = length << 8 | part;
        return length <= bytes.Length - at ? (int)length : throw Short();
    }

    static byte Peek(byte[] bytes, int at) => (uint)at < (uint)bytes.Length ? bytes[at] : throw Short();

    static ReadOnlySpan<byte> Take(byte[] bytes, ref int at, int count)
    {
        if (bytes.Length - at < count) throw Short();
        at += count;
        return bytes.AsSpan(at - count, count);
    }

    static InvalidDataException Short() => new("The record ends inside a value.");

    static InvalidDataException Unexpected(byte code, int at) =>
        new($"Byte {code:x2} at {at} begins no value of this field's type.");
}

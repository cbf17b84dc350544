/*
 * Fixes the byte encodings shared by Qv.BinaryReader and BinaryBuilder: little-endian numbers and
 * strings that end in a zero. Values drives one read for each row, and later tests send built
 * bytes back through the reader. The rest cover the limits, where a position is clamped but a read
 * past the end throws. The reader's name is written in full because System.IO has a BinaryReader
 * too.
 */
using Qv;

/// <summary>The encodings that every file of the game is made of.</summary>
public class BinaryReaderTests
{
    /// <summary>
    /// A row holds the bytes, the read, its result and the position afterwards. "41 42 00 43" gives
    /// "AB" and position 3: the zero is consumed, the 43 is not. GetString takes two bytes a
    /// character and a two-byte zero, and keeps even the lone surrogate D800.
    /// </summary>
    public static TheoryData<string, Func<Qv.BinaryReader, object>, object, int> Values => new()
    {
        { "41 42 00 43", reader => reader.GetStringAscii(), "AB", 3 },
        { "00", reader => reader.GetStringAscii(), "", 1 },
        { "E9 00", reader => reader.GetStringAscii(), "\u00E9", 2 },
        { "41 00 42 00 00 00", reader => reader.GetString(), "AB", 6 },
        { "00 D8 00 00 00", reader => reader.GetString(), "\uD800", 4 },
        { "FF FF", reader => reader.GetShort(), (short)-1, 2 },
        { "FE FF FF FF", reader => reader.GetInt(), -2, 4 },
        { "FE FF FF FF FF FF FF FF", reader => reader.GetLong(), -2L, 8 },
        { "FF", reader => reader.GetByte(), (byte)255, 1 },
        { "02", reader => reader.GetBool(), true, 1 },
        { "00 00 80 3F", reader => reader.GetFloat(), 1f, 4 },
    };

    [Theory, MemberData(nameof(Values))]
    public void AValueIsReadAndPassed(string bytes, Func<Qv.BinaryReader, object> read, object expected, int position)
    {
        var reader = new Qv.BinaryReader(Bytes(bytes));
        Assert.Equal(expected, read(reader));
        Assert.Equal(position, reader.Pos);
    }

    [Fact]
    public void TheBuilderWritesWhatTheReaderReads()
    {
        var builder = new BinaryBuilder();
        builder.Add((short)-2);
        builder.AddAscii("AB");
        builder.Add("A");
        Assert.Equal(Bytes("FE FF 41 42 00 41 00 00 00"), builder.GetArray());

        // Without this the nine bytes from above would stand before the new ones.
        builder.Clear();
        builder.Add(true);
        // The literal is too large for an int, so this picks the overload for long.
        builder.Add(0x0102030405060708);
        builder.Add(-0.5f);
        builder.Add("酒蔵");
        var reader = new Qv.BinaryReader(builder.GetArray());
        // C# evaluates the parts of a tuple from left to right, so the reads follow the order of
        // the Add calls.
        Assert.Equal((true, 0x0102030405060708, -0.5f, "酒蔵"), (reader.GetBool(), reader.GetLong(), reader.GetFloat(), reader.GetString()));
        Assert.Equal(0, reader.Left);
    }

    [Fact]
    public void AFloatAndItsBytesShareOnePlace()
    {
        // 1f has the bits 0x3F800000, which are the bytes 00 00 80 3F in little-endian order.
        Assert.Equal(1, new CastingFloat(0, 0, 0x80, 0x3F).f);
        Assert.Equal(0x3F, new CastingFloat(1).d3);
    }

    [Fact]
    public void ThePositionStaysInsideTheData()
    {
        var reader = new Qv.BinaryReader(new byte[4]) { Pos = -5 };
        Assert.Equal(0, reader.Pos);
        // Position 4 is one past the last byte and valid: it means that nothing is left.
        reader.Pos = 14;
        Assert.Equal(4, reader.Pos);
    }

    [Theory]
    [InlineData("41 42")]
    [InlineData("")]
    public void ReadingPastTheEndIsRefused(string bytes)
    {
        var data = Bytes(bytes);
        // Each read gets a new reader, so no failed read can influence the next. "41 42" has no
        // terminator for either kind of string and is two bytes short of an int.
        Assert.Throws<ArgumentOutOfRangeException>(() => new Qv.BinaryReader(data).GetStringAscii());
        Assert.Throws<ArgumentOutOfRangeException>(() => new Qv.BinaryReader(data).GetString());
        Assert.Throws<ArgumentOutOfRangeException>(() => new Qv.BinaryReader(data).GetInt());
        Assert.Throws<ArgumentOutOfRangeException>(() => new Qv.BinaryReader(data).GetByteArray(int.MaxValue));
        Assert.Throws<ArgumentOutOfRangeException>(() => new Qv.BinaryReader(data).GetByteArray(-1));
        Assert.Throws<ArgumentOutOfRangeException>(() => new Qv.BinaryReader().GetByte());
    }

    /// <summary>A damaged count must not make the game reserve gigabytes.</summary>
    [Theory]
    [InlineData("FF FF FF 7F 00")]
    [InlineData("FF FF FF FF 00")]
    [InlineData("02 00 00 00 01 02 03")]
    public void ACountThatCannotBeTrueIsRefused(string bytes) =>
        Assert.Throws<InvalidDataException>(() => new Qv.BinaryReader(Bytes(bytes)).GetCount(2));

    static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}

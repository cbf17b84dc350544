using Qv;
using QvUtil;
using Utility;

namespace Game.Tests.Framework;

public class StringTests
{
    [Theory]
    [InlineData("%d", " 42", 42)]
    [InlineData("%d", "-42", -42)]
    [InlineData("%3d|", "  7|", 7)]
    [InlineData("%5d", "  -42", -42)]
    [InlineData("%03d", "-05", -5)]
    [InlineData("%05d", "00042", 42)]
    [InlineData("%2d", "23", 123)]
    [InlineData("%d", " 3", 3.9f)]
    [InlineData("%d", " 1", true)]
    [InlineData("%d", " 0", null)]
    [InlineData("%x", "0xff", 255)]
    [InlineData("%4x", "  0x2a", 42)]
    [InlineData("%4x", "0xcdef", 0xabcdef)]
    [InlineData("%f", " 3.5000000", 3.5f)]
    [InlineData("%f", "-12.250000", -12.25)]
    [InlineData("%f", " 435.00000", 435)]
    [InlineData("%f", " 123456792.0", 123456789f)]
    [InlineData("%f", " NAN      ", float.NaN)]
    [InlineData("<%s>", "<true>", true)]
    [InlineData("<%s>", "<text>", "text")]
    [InlineData("<%s>", "<>", 5)]
    [InlineData("%?%", "", 5)]
    public void NumbersTakeTheirForm(string pattern, string text, object value)
    {
        var maker = new StringMaker("old");
        maker.Format(pattern, value);
        Assert.Equal(text, (string)maker);
    }

    [Fact]
    public void ATextIsReadWordByWordAndLineByLine()
    {
        var maker = new StringMaker("abc  def\ncd");
        Assert.Equal("abc", maker.Word());
        maker.Next();
        Assert.Equal("def\n", maker.Line());
        Assert.Equal("cd", maker.Line());
        Assert.Equal(("", ""), (maker.Line(), maker.Word()));
        maker.Set("aabab");
        maker.Change("ab", "x");
        Assert.True(maker.Equals("axx"));
        maker.Add(1, "-");
        maker.Add('!');
        Assert.True(maker.Equals(new StringMaker("a-xx!")));
    }

    [Fact]
    public void NumbersAreReadFromTheStart()
    {
        Assert.Equal((-12, 0), (new StringMaker("-12 pieces").Change(), new StringMaker("none").Change()));
        Assert.Equal((-1.25f, 12f), (new StringMaker("-1.25").ChangeF(), new StringMaker("12").ChangeF()));
        Assert.Equal(
            (31u, 255u, 10u),
            (new StringMaker("0x1F").ChangeX(), new StringMaker("ff").ChangeX(), new StringMaker("ag").ChangeX()));
    }

    [Fact]
    public void NumberUtilities()
    {
        Assert.Equal("　　３０５", Number.ToFullPitch(305, 5));
        Assert.Equal("　　", Number.ToFullPitch(0, 2));
        Assert.Equal((0L, 20L, -5L, 7L), (Number.ToLong("abc"), Number.ToLong("50", 10, 20), Number.ToLong("-5"), Number.ToLong("50", 7)));
        Assert.Equal("abc\ndef\n", "abcdef".LineFormat(3));
        Assert.Equal("abc\nd", "abcd".LineFormat(3));
        Assert.Equal((true, false), (1.ToBool(), 2.ToBool()));
    }

    [Fact]
    public void FlagsStandInWords()
    {
        var flags = new Flag(32);
        flags.SetFlag(3, 5, true);
        flags.SetFlag(32, true);
        Assert.Equal((0b111000, 1), (flags.GetValue(0), flags.GetValue(1)));
        Assert.True(flags.CheckFlag(3, 5, true));
        Assert.False(flags.CheckFlag(3, 6, true));
        Assert.True(flags.CheckFlag(5, 3, true));
        flags.SetFlag(31, true);
        Assert.True(flags.GetFlag(31));
        flags.SetFlagAll(true);
        flags.SetFlag(4, false);
        Assert.Equal((~16, -1), (flags.GetValue(0), flags.GetValue(1)));
    }

    [Theory]
    [InlineData("H4sIAAAAAAAAA0tMSgYAwkEkNQMAAAA=", "abc")]
    [InlineData("H4sIAAAAAAAAAwMAAAAAAAAAAAA=", "")]
    [InlineData("H4sIAAAAAAAAA0tMSgYAwkEkNQMAAAAfiwgAAAAAAAADS0xKBgDCQSQ1AwAAAA==", "abcabc")]
    public void GzipBecomesText(string base64, string text) => Assert.Equal(text, GZip.Decompress(Convert.FromBase64String(base64)));

    [Fact]
    public void ACutGzipStreamIsAnError() =>
        Assert.Throws<InvalidDataException>(() => GZip.Decompress(Convert.FromBase64String("H4sIAAAAAAAAA0tMSgYAwkEkNQMAAAA=")[..13]));
}

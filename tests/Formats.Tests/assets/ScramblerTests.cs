/*
 * Pins the scrambling of data with a 64-bit key and the FNV-1 hash that comes with it. Encode and
 * Convert change the array in place and return the hash of the plain bytes. Decode and Revert
 * write the plain bytes to a target, which may be the source array, and must return the same hash.
 */
using System.Text;
using Formats;
using Qvam;

public class ScramblerTests
{
    const ulong Key = 0x0807060504030201;

    [Fact]
    public void AnItemIsScrambledByteForByte()
    {
        var bytes = "ABC"u8.ToArray();
        var hash = Crypto.Encode(bytes, Key);
        Assert.Equal("40044C", Convert.ToHexString(bytes));
        Assert.Equal(hash, Crypto.Decode(bytes, bytes, Key));
        Assert.Equal("ABC", Encoding.ASCII.GetString(bytes));
        // Only after Decode has restored the plain bytes can their hash be compared.
        Assert.Equal(Hash.GetCode(bytes), hash);
    }

    [Fact]
    public void TheHashIsFnv1()
    {
        Assert.Equal(0xcbf29ce484222325, Crypto.Decode([], [], Key));
        // FNV-1 multiplies before it xors; FNV-1a, with the steps swapped, gives another value for
        // "a".
        Assert.Equal(0xaf63bd4c8601b7be, Hash.GetCode("a"u8));
    }

    [Fact]
    public void LongDataSurvivesWithAnyKey()
    {
        var plain = new byte[1000];
        new Random(1).NextBytes(plain);
        foreach (var key in new[] { 0ul, 1ul, ulong.MaxValue, 0xFF00FF00FF00FF00 })
        {
            var scrambled = plain.ToArray();
            var back = new byte[plain.Length];
            Assert.Equal(Crypto.Encode(scrambled, key), Crypto.Decode(scrambled, back, key));
            Assert.Equal(plain, back);
        }
    }

    [Fact]
    public void TheMasterDataScramblerUsesTheTwoSettings()
    {
        // Config.Current is static, so the finally block puts it back even when an assertion
        // fails.
        var before = Config.Current;
        try
        {
            Config.Current = Config.Parse("test", Encoding.UTF8.GetBytes(ConfigTests.Sound));
            var bytes = "AB"u8.ToArray();
            var hash = SecretCode.Convert(bytes);
            Assert.Equal("4607", Convert.ToHexString(bytes));
            Assert.Equal(hash, SecretCode.Revert(bytes, bytes));
            Assert.Equal("AB"u8, bytes);
            Assert.Equal(0xcbf29ce484222325, SecretCode.Revert([], []));
        }
        finally
        {
            Config.Current = before;
        }
    }
}

using System.Text;
using Network;

namespace Game.Tests.Net;

public class BodyCipherTests
{
    const string iv = "0123456789abcdefghijklmnopqrstuv";

    static readonly BodyCipher cipher = new(Encoding.ASCII.GetBytes("An example key of 256 bits, yes."));

    [Fact]
    public void ABlockHas256Bits()
    {
        // Published for a block and a key of 256 bits; without chaining, so with an iv of zeros.
        var published = new BodyCipher(Convert.FromHexString("2b7e151628aed2a6abf7158809cf4f3c762e7160f38b4da56a784d9045190cfe"));
        var plain = Convert.FromHexString("3243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c8");
        var text = published.Encrypt(new string('\0', 32), plain);
        Assert.Equal(
            "a49406115dfb30a40418aafa4869b7c6a886ff31602a7dd19c889dc64f7e4e7a",
            Convert.ToHexStringLower(Convert.FromBase64String(text)));
    }

    [Fact]
    public void EachBlockDependsOnTheOneBefore()
    {
        // As another implementation writes it.
        const string text = "lkxogcvT9SH0IcUXj9/D3PM6Mc5IlUkbTb5PrWBMjdXhRWQobXoEVroxZsbsraDuRBoETHGdImxHst9NpsRstg==";
        var plain = Encoding.ASCII.GetBytes("Three cups of sake and one bowl of rice");
        Assert.Equal(text, cipher.Encrypt(iv, plain));
        Assert.Equal(plain, cipher.Decrypt(iv, text)[..plain.Length]);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(64, 64)]
    [InlineData(65, 96)]
    public void ZerosFillTheLastBlockAndStay(int length, int enciphered)
    {
        var plain = Enumerable.Repeat((byte)7, length).ToArray();
        var text = cipher.Encrypt(iv, plain);
        Assert.Equal(enciphered, Convert.FromBase64String(text).Length);
        Assert.Equal(plain.Concat(new byte[enciphered - length]), cipher.Decrypt(iv, text));
    }
}

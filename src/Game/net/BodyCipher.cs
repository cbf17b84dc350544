using System.Text;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Parameters;

namespace Network;

/// <summary>Protects the bodies of requests and replies: Rijndael with a block and a key of 256 bits, chained, filled up with zeros. Not AES, whose block is half as long. One instance serves all threads.</summary>
public sealed class BodyCipher
{
    public const int BlockSize = 32;

    readonly KeyParameter key;

    public BodyCipher(byte[] key)
    {
        if (key.Length != BlockSize) throw new ArgumentException($"The key must have {BlockSize} bytes.");
        this.key = new KeyParameter(key);
    }

    /// <summary>The server's side of a request: its record, whose bytes travel as Base64 text inside the cipher.</summary>
    public byte[] ReadRequest(string iv, string body)
    {
        var text = Decrypt(iv, body).AsSpan().TrimEnd((byte)0);
        return FromBase64(Encoding.ASCII.GetString(text));
    }

    /// <summary>The server's side of a reply: here the record's own bytes are enciphered.</summary>
    public string WriteReply(string iv, byte[] record) => Encrypt(iv, record);

    public string Encrypt(string iv, byte[] plain)
    {
        var filled = new byte[(plain.Length + BlockSize - 1) / BlockSize * BlockSize];
        plain.CopyTo(filled, 0);
        return Convert.ToBase64String(Run(true, iv, filled));
    }

    /// <summary>The fill stays at the end. Text that no <see cref="Encrypt"/> wrote throws <see cref="InvalidDataException"/>.</summary>
    public byte[] Decrypt(string iv, string text)
    {
        var bytes = FromBase64(text);
        return bytes.Length % BlockSize == 0 ? Run(false, iv, bytes) : throw new InvalidDataException("The enciphered body is no whole number of blocks.");
    }

    byte[] Run(bool encrypt, string iv, byte[] input)
    {
        var start = Encoding.UTF8.GetBytes(iv);
        if (start.Length != BlockSize) throw new InvalidDataException($"The iv must have {BlockSize} bytes.");
        var cipher = new CbcBlockCipher(new RijndaelEngine(BlockSize * 8));
        cipher.Init(encrypt, new ParametersWithIV(key, start));
        var output = new byte[input.Length];
        for (var at = 0; at < input.Length; at += BlockSize) cipher.ProcessBlock(input, at, output, at);
        return output;
    }

    static byte[] FromBase64(string text)
    {
        try
        {
            return Convert.FromBase64String(text ?? "");
        }
        catch (FormatException fault)
        {
            throw new InvalidDataException("The body is no Base64 text.", fault);
        }
    }
}

using System.Text;

namespace Network;

/// <summary>
/// Protects the bodies of requests and replies: Rijndael with a block and a key of 256 bits, chained, filled up with
/// zeros. Not AES, whose block is half as long. One instance serves all threads.
/// </summary>
public sealed class BodyCipher(byte[] key)
{
    public const int BlockSize = Rijndael.BlockSize;

    readonly Rijndael cipher_ = new(key);

    /// <summary>
    /// The server's side of a request: its record, whose bytes travel as Base64 text inside the cipher.
    /// </summary>
    public byte[] ReadRequest(string iv, string body)
    {
        var text = Decrypt(iv, body).AsSpan().TrimEnd((byte)0);
        return FromBase64(Encoding.ASCII.GetString(text));
    }

    /// <summary>The server's side of a reply: here the record's own bytes are enciphered.</summary>
    public string WriteReply(string iv, byte[] record) => Encrypt(iv, record);

    public string Encrypt(string iv, byte[] plain)
    {
        var blocks = new byte[(plain.Length + BlockSize - 1) / BlockSize * BlockSize];
        plain.CopyTo(blocks, 0);
        ReadOnlySpan<byte> before = Start(iv);
        for (var at = 0; at < blocks.Length; at += BlockSize)
        {
            var block = blocks.AsSpan(at, BlockSize);
            Mix(block, before);
            cipher_.Encrypt(block);
            before = block;
        }
        return Convert.ToBase64String(blocks);
    }

    /// <summary>
    /// The fill stays at the end. Text that no <see cref="Encrypt"/> wrote throws <see cref="InvalidDataException"/>.
    /// </summary>
    public byte[] Decrypt(string iv, string text)
    {
        var blocks = FromBase64(text);
        if (blocks.Length % BlockSize != 0)
            throw new InvalidDataException("The enciphered body is no whole number of blocks.");
        var start = Start(iv);
        // From the end, so that each block still finds the enciphered one before it.
        for (var at = blocks.Length - BlockSize; at >= 0; at -= BlockSize)
        {
            var block = blocks.AsSpan(at, BlockSize);
            cipher_.Decrypt(block);
            Mix(block, at == 0 ? start : blocks.AsSpan(at - BlockSize, BlockSize));
        }
        return blocks;
    }

    static byte[] Start(string? iv)
    {
        var start = Encoding.UTF8.GetBytes(iv ?? "");
        return start.Length == BlockSize
            ? start
            : throw new InvalidDataException($"The iv must have {BlockSize} bytes.");
    }

    static void Mix(Span<byte> block, ReadOnlySpan<byte> with)
    {
        for (var i = 0; i < BlockSize; i++) block[i] ^= with[i];
    }

    static byte[] FromBase64(string? text)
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

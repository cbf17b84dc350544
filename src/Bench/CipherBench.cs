using BenchmarkDotNet.Attributes;
using Network;

/// <summary>The cipher on a body of 64 KB, about the largest reply of a login. It runs within a frame.</summary>
public class CipherBench
{
    static readonly string iv = new('7', BodyCipher.BlockSize);

    readonly BodyCipher cipher = new(new byte[BodyCipher.BlockSize]);
    readonly byte[] plain = new byte[64 * 1024];
    readonly string text;

    public CipherBench() => text = cipher.Encrypt(iv, plain);

    [Benchmark]
    public string Encrypt() => cipher.Encrypt(iv, plain);

    [Benchmark]
    public byte[] Decrypt() => cipher.Decrypt(iv, text);
}

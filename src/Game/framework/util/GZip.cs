using System.Buffers.Binary;
using System.IO.Compression;

namespace QvUtil;

/// <summary>Texts compressed with gzip.</summary>
public static class GZip
{
    /// <summary>The UTF-8 text in these bytes; damaged ones throw.</summary>
    public static string Decompress(byte[] bytes)
    {
        using var plain = new MemoryStream();
        using (var packed = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress)) packed.CopyTo(plain);

        // A cut stream ends without an error. A whole one ends with the length of its text.
        if (bytes.Length < sizeof(uint)
            || BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(^sizeof(uint))) != plain.Length)
            throw new InvalidDataException("The compressed text is cut.");
        plain.Position = 0;
        using var text = new StreamReader(plain);
        return text.ReadToEnd();
    }
}

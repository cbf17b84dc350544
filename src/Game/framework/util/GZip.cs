using System.IO.Compression;

namespace QvUtil;

/// <summary>Texts compressed with gzip.</summary>
public static class GZip
{
    /// <summary>The UTF-8 text in these bytes; damaged or cut ones throw.</summary>
    public static string Decompress(byte[] bytes)
    {
        using var text = new StreamReader(new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress));
        return text.ReadToEnd();
    }
}

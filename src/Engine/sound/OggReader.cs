using System.Buffers.Binary;

namespace Engine;

/// <summary>Takes the packets out of the pages of an Ogg file.</summary>
static class OggReader
{
    const int HeaderSize = 27;

    /// <summary>
    /// Throws <see cref="FormatException"/> when a page is cut or is none. <paramref name="end"/> is the last place
    /// that the pages name, in samples.
    /// </summary>
    public static List<byte[]> Packets(ReadOnlySpan<byte> file, out long end)
    {
        var packets = new List<byte[]>();
        var packet = new MemoryStream();
        end = 0;
        while (file.Length > 0)
        {
            if (file.Length < HeaderSize || !file.StartsWith("OggS"u8))
                throw new FormatException("no Ogg page where one should begin");
            end = Math.Max(end, BinaryPrimitives.ReadInt64LittleEndian(file[6..]));
            var sizes = file[HeaderSize..];
            var body = HeaderSize + file[26];
            for (int i = 0, count = file[26]; i < count; i++)
            {
                if (i >= sizes.Length || body + sizes[i] > file.Length)
                    throw new FormatException("the last Ogg page is cut");
                packet.Write(file.Slice(body, sizes[i]));
                body += sizes[i];
                // A full piece goes on in the next one, also across pages.
                if (sizes[i] == 255) continue;
                packets.Add(packet.ToArray());
                packet.SetLength(0);
            }
            file = file[body..];
        }
        return packets;
    }
}

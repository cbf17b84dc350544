using System.Buffers.Binary;
using Concentus;
using Concentus.Enums;

namespace TestHost;

/// <summary>Makes small sounds for tests. Page checksums are left out: nobody reads them.</summary>
public static class OggWriter
{
    public static byte[] Write(short[] samples, int channels, int packetsPerPage = 50)
    {
        var encoder = OpusCodecFactory.CreateEncoder(48000, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        var file = new MemoryStream();
        var count = samples.Length / channels;
        var head = new byte[19];
        "OpusHead"u8.CopyTo(head);
        head[8] = 1;
        head[9] = (byte)channels;
        BinaryPrimitives.WriteUInt16LittleEndian(head.AsSpan(10), (ushort)encoder.Lookahead);
        Page(file, 0, [head]);
        Page(file, 0, [[.. "OpusTags"u8, .. new byte[600]]]);
        var page = new List<byte[]>();
        var buffer = new byte[4000];
        for (var at = 0; at < count + encoder.Lookahead; at += 960)
        {
            var frame = new short[960 * channels];
            samples.AsSpan(Math.Min(at * channels, samples.Length)..Math.Min((at + 960) * channels, samples.Length))
                .CopyTo(frame);
            page.Add(buffer[..encoder.Encode(frame, 960, buffer, buffer.Length)]);
            if (page.Count < packetsPerPage && at + 960 < count + encoder.Lookahead) continue;
            Page(file, Math.Min(at + 960, count + encoder.Lookahead), page);
            page.Clear();
        }
        return file.ToArray();
    }

    static void Page(MemoryStream file, long end, List<byte[]> packets)
    {
        var header = new byte[27];
        "OggS"u8.CopyTo(header);
        BinaryPrimitives.WriteInt64LittleEndian(header.AsSpan(6), end);
        var sizes = packets.SelectMany(packet =>
            Enumerable.Repeat((byte)255, packet.Length / 255).Append((byte)(packet.Length % 255)))
            .ToArray();
        header[26] = (byte)sizes.Length;
        file.Write(header);
        file.Write(sizes);
        packets.ForEach(packet => file.Write(packet));
    }
}

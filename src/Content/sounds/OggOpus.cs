using System.Buffers.Binary;
using System.Text;
using Concentus;
using Concentus.Enums;

namespace Content.Sounds;

/// <summary>Writes sound as an Ogg Opus file that decodes to exactly as many samples as went in.</summary>
public static class OggOpus
{
    const int Frame = 960, PacketsOnPage = 50;

    /// <summary>
    /// Sound of the loop's end that runs ahead of it, so that the encoder is in full swing at its first sample.
    /// </summary>
    const int RunUp = 4 * Frame;

    static readonly uint[] Checksums = [.. Enumerable.Range(0, 256).Select(i =>
    {
        var sum = (uint)i << 24;
        for (var bit = 0; bit < 8; bit++) sum = (sum & 0x80000000) != 0 ? sum << 1 ^ 0x04c11db7 : sum << 1;
        return sum;
    })];

    static OggOpus() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <param name="channels">One takes the left side for both.</param>
    /// <param name="effort">0 to 10: how long the encoder seeks the best way.</param>
    public static byte[] Write(Mix mix, int bitrate, int channels = 2, int effort = 10)
    {
        var encoder = OpusCodecFactory.CreateEncoder(Mix.Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Complexity = effort;
        encoder.UseVBR = true;
        encoder.Bitrate = bitrate;
        var runUp = mix.Loop ? RunUp : 0;
        var skip = encoder.Lookahead + runUp;
        var packets = Encode(encoder, mix, channels, runUp, (skip + mix.Length + Frame - 1) / Frame);

        var file = new MemoryStream();
        var pages = 0;
        Span<byte> head = [.. "OpusHead"u8, 1, (byte)channels, 0, 0, 0, 0, 0, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt16LittleEndian(head[10..], (short)skip);
        BinaryPrimitives.WriteInt32LittleEndian(head[12..], Mix.Rate);
        WritePage(file, 2, 0, pages++, [head.ToArray()]);
        WritePage(file, 0, 0, pages++, [[.. Encoding.ASCII.GetBytes("OpusTags"), 0, 0, 0, 0, 0, 0, 0, 0]]);
        for (var i = 0; i < packets.Count; i += PacketsOnPage)
        {
            var last = i + PacketsOnPage >= packets.Count;
            WritePage(file, last ? 4 : 0, last ? skip + mix.Length : (i + PacketsOnPage) * (long)Frame, pages++,
                packets.GetRange(i, Math.Min(PacketsOnPage, packets.Count - i)));
        }
        return file.ToArray();
    }

    static List<byte[]> Encode(IOpusEncoder encoder, Mix mix, int channels, int runUp, int frames)
    {
        var packets = new List<byte[]>(frames);
        var sound = new float[Frame * channels];
        var packet = new byte[4000];
        for (var frame = 0; frame < frames; frame++)
        {
            for (var i = 0; i < Frame; i++)
            {
                var at = frame * Frame + i - runUp;
                if (mix.Loop) at = (at % mix.Length + mix.Length) % mix.Length;
                sound[channels * i] = at < mix.Length ? mix.Left[at] : 0;
                if (channels > 1) sound[2 * i + 1] = at < mix.Length ? mix.Right[at] : 0;
            }
            var length = encoder.Encode(sound, Frame, packet, packet.Length);
            packets.Add(packet[..length]);
        }
        return packets;
    }

    static void WritePage(MemoryStream file, int flags, long granule, int number, List<byte[]> packets)
    {
        // A packet is cut into pieces of 255 bytes; a shorter one ends it.
        var pieces = packets.SelectMany(packet =>
            Enumerable.Repeat((byte)255, packet.Length / 255).Append((byte)(packet.Length % 255)))
            .ToArray();
        var page = new byte[27 + pieces.Length + packets.Sum(packet => packet.Length)];
        "OggS"u8.CopyTo(page);
        page[5] = (byte)flags;
        BinaryPrimitives.WriteInt64LittleEndian(page.AsSpan(6), granule);
        BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(14), 1);
        BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(18), number);
        page[26] = (byte)pieces.Length;
        pieces.CopyTo(page, 27);
        var at = 27 + pieces.Length;
        foreach (var packet in packets)
        {
            packet.CopyTo(page, at);
            at += packet.Length;
        }
        BinaryPrimitives.WriteUInt32LittleEndian(
            page.AsSpan(22), page.Aggregate(0u, (sum, value) => sum << 8 ^ Checksums[sum >> 24 ^ value]));
        file.Write(page);
    }
}

using System.Buffers.Binary;
using Concentus;
using Concentus.Structs;

namespace Engine;

/// <summary>A recorded sound: Ogg Opus, decoded on a worker.</summary>
public sealed class Clip
{
    internal const int Rate = 48000;

    /// <summary>The longest packet is 120 ms; a file of a few bytes could otherwise ask for gigabytes.</summary>
    const int LongestPacket = Rate * 120 / 1000, LongestClip = Rate * 60 * 30;

    readonly int skipped;
    volatile short[]? samples;
    volatile bool released;

    static Clip() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <summary>Throws <see cref="FormatException"/> when the bytes are no sound.</summary>
    public Clip(string name, byte[] ogg)
    {
        Name = name;
        var packets = OggReader.Packets(ogg, out var end);
        if (packets.Count < 2 || !packets[0].AsSpan().StartsWith("OpusHead"u8) || packets[0].Length < 19)
            throw new FormatException("no Opus sound");
        Channels = packets[0][9];
        skipped = BinaryPrimitives.ReadUInt16LittleEndian(packets[0].AsSpan(10));
        if (Channels is not (1 or 2)) throw new FormatException($"a sound of {Channels} channels; 1 or 2 are played");
        long decoded = 0;
        foreach (var packet in packets.Skip(2))
            decoded += packet.Length == 0 ? 0 : Math.Max(0, OpusPacketInfo.GetNumSamples(packet, Rate));
        var length = Math.Min(decoded, end) - skipped;
        if (length is < 0 or > LongestClip) throw new FormatException($"a sound of {length / Rate} seconds");
        SampleCount = (int)length;
        Background.Run(() => Decode(packets));
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length => SampleCount / (float)Rate;

    /// <summary>Decoded and ready to be heard.</summary>
    public bool Ready => samples != null;

    internal int Channels { get; }

    /// <summary>For each channel.</summary>
    internal int SampleCount { get; }

    /// <summary>Channels take turns. Null until decoded, empty once released.</summary>
    internal short[]? Samples => samples;

    /// <summary>Samples of all channels from a position, for level meters; silence where there are none.</summary>
    public void Read(float[] into, int fromSample)
    {
        var known = samples ?? [];
        for (var i = 0; i < into.Length; i++)
        {
            var at = (long)fromSample * Channels + i;
            into[i] = at >= 0 && at < known.Length ? known[at] / 32768f : 0;
        }
    }

    /// <summary>Frees the samples once no source plays them.</summary>
    public void Release()
    {
        released = true;
        // A voice that still plays holds them itself.
        samples = [];
    }

    void Decode(List<byte[]> packets)
    {
        var all = new short[SampleCount * Channels];
        try
        {
            var decoder = OpusCodecFactory.CreateDecoder(Rate, Channels);
            var buffer = new short[LongestPacket * Channels];
            var at = -skipped * Channels;
            for (var i = 2; i < packets.Count && at < all.Length && !released; i++)
            {
                if (packets[i].Length == 0) continue;
                var count = decoder.Decode(packets[i], buffer, LongestPacket, false) * Channels;
                var from = Math.Clamp(-at, 0, count);
                var until = Math.Min(count, all.Length - at);
                if (until > from) buffer.AsSpan(from, until - from).CopyTo(all.AsSpan(at + from));
                at += count;
            }
        }
#pragma warning disable CA1031 // Whatever the decoder stumbles over, somebody waits for this sound.
        catch (Exception failure)
#pragma warning restore CA1031
        {
            // What was decoded is heard; the rest is silence of the right length.
            Log.Error($"sound {Name} is damaged: {failure.Message}");
        }
        samples = released ? [] : all;
    }
}

using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Threading;
using SDL;
using TestHost;

namespace Engine.Tests.Sound;

/// <summary>Clips decode to what was recorded; sources keep their time in silence and play the exact samples into a device.</summary>
public sealed class SoundTests : IDisposable
{
    readonly Source source;

    public SoundTests()
    {
        SceneLoop.Reset();
        AudioDevice.Reset();
        source = new SceneObject().Add<Source>();
    }

    public void Dispose()
    {
        SceneLoop.Reset();
        AudioDevice.Reset();
    }

    static short[] Tone(int count, int channels) =>
        [.. Enumerable.Range(0, count * channels).Select(i => (short)(12000 * Math.Sin(i / channels * (i % channels == 0 ? .03 : .05))))];

    static Clip Decoded(byte[] ogg)
    {
        var clip = new Clip("Tone", ogg);
        Until(() => clip.Ready);
        return clip;
    }

    static void Until(Func<bool> condition)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Sleep(1)) Assert.True(watch.Elapsed.TotalMinutes < 3, "it hangs");
    }

    static void Frame(float seconds)
    {
        Time.UnscaledDelta = seconds;
        AudioDevice.Update();
    }

    [Theory]
    [InlineData(1, 50)]
    [InlineData(2, 3)]
    public void AClipHasTheLengthAndTheSoundOfItsSource(int channels, int packetsPerPage)
    {
        var tone = Tone(30000, channels);
        var clip = Decoded(OggWriter.Write(tone, channels, packetsPerPage));
        Assert.Equal(30000 / 48000f, clip.Length);
        var heard = new float[2000 * channels];
        clip.Read(heard, 10000);
        var error = heard.Select((value, i) => Math.Abs(value - tone[10000 * channels + i] / 32768f)).Average();
        Assert.True(error < .01, $"off by {error}");
        clip.Read(heard, 29999);
        Assert.Equal(0, heard[channels]);
        clip.Release();
        clip.Read(heard, 10000);
        Assert.All(heard, value => Assert.Equal(0, value));
    }

    [Fact]
    public void ABrokenFileIsRefusedOrEndsInSilence()
    {
        var ogg = OggWriter.Write(Tone(30000, 1), 1);
        foreach (var bytes in new[] { [], [1, 2, 3], ogg[..^10], ogg[..40], ogg[1..] })
            Assert.Throws<FormatException>(() => new Clip("Broken", bytes));
        // In the middle of a packet: the pages still say where everything begins.
        new Random(3).NextBytes(ogg.AsSpan(ogg.Length / 2, 40));
        Assert.InRange(Decoded(ogg).SampleCount, 1, 30000);
    }

    [Fact]
    public void WithoutADeviceSourcesKeepTheirTime()
    {
        source.Play();
        Assert.False(source.Playing);
        source.Clip = Decoded(OggWriter.Write(Tone(48000, 1), 1));
        source.Play();
        Frame(.25f);
        source.Pitch = 2;
        Frame(.25f);
        Assert.Equal(.75f, source.Time);
        source.Pause();
        Frame(5);
        Assert.Equal((false, .75f), (source.Playing, source.Time));
        source.Resume();
        source.Loop = true;
        Frame(.25f);
        Assert.Equal((true, .25f), (source.Playing, source.Time));
        source.Loop = false;
        source.Time = .9f;
        Frame(.25f);
        Assert.False(source.Playing);
        Assert.False(Audio.Heard);
    }

    /// <summary>Does something while all that is heard goes into a file, and returns that.</summary>
    static float[] Record(Action<Func<long>> play)
    {
        var file = Path.GetTempFileName();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, System.Text.Encoding.UTF8.GetBytes(file + "\0"));
        try
        {
            AudioDevice.Open();
            Until(() => { Frame(0); return Audio.Heard; });
            play(() => { Frame(0); return new FileInfo(file).Length / sizeof(float); });
            AudioDevice.Reset();
            return MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(file)).ToArray();
        }
        finally
        {
            SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
            File.Delete(file);
        }
    }

    /// <summary>On a busy machine any silence may stand before it.</summary>
    static void Hear(Func<long> written, int samples)
    {
        var before = written();
        Until(() => written() > before + samples);
    }

    [Fact]
    public void ADeviceGetsTheExactSamplesAlsoOverPauseAndLoop()
    {
        var heard = Record(written =>
        {
            source.Clip = Decoded(OggWriter.Write(Tone(6000, 2), 2));
            source.Loop = true;
            source.Volume = .5f;
            source.Play();
            Hear(written, 20000);
            source.Pause();
            var place = source.Time;
            Thread.Sleep(50);
            Assert.Equal(place, source.Time);
            source.Resume();
            Hear(written, 20000);
        });
        var samples = source.Clip!.Samples;
        var at = 0;
        for (var i = 0; i < heard.Length && at < 30000; i++)
        {
            // Silence stands before the start and in the pause only.
            if (heard[i] == 0 && heard[Math.Min(i + 1, heard.Length - 1)] == 0 && i % 2 == 0) { i++; continue; }
            Assert.Equal(samples![at++ % samples.Length] / 65536f, heard[i], 1e-4f);
        }
        Assert.Equal(30000, at);
    }

    [Fact]
    public void AShortSoundIsHeardWhole()
    {
        source.Clip = Decoded(OggWriter.Write(Tone(6000, 2), 2));
        var heard = Record(written =>
        {
            source.Play();
            Until(() => { written(); return !source.Playing; });
            Hear(written, 6000);
        });
        Assert.Equal(
            source.Clip.Samples!.SkipWhile(sample => sample == 0).Select(sample => sample / 32768f).Take(11900),
            heard.SkipWhile(sample => sample == 0).Take(11900));
    }

    [Fact]
    public void ASoundGoesOnWhereItWasWhenADeviceComes()
    {
        source.Clip = Decoded(OggWriter.Write(Tone(48000, 2), 2));
        source.Play();
        Frame(.25f);
        var heard = Record(written => Hear(written, 6000));
        Assert.Equal(
            source.Clip.Samples!.Skip(2 * 12000).Take(2000).Select(sample => sample / 32768f),
            heard.SkipWhile(sample => sample == 0).Take(2000));
    }

    [Fact]
    public void AReleasedSoundEndsAtOnceWithoutAnError()
    {
        var lines = new List<string>();
        Log.Written += lines.Add;
        source.Clip = Decoded(OggWriter.Write(Tone(6000, 2), 2));
        source.Clip.Release();
        Record(written =>
        {
            source.Play();
            Until(() => { written(); return !source.Playing; });
        });
        Log.Written -= lines.Add;
        Assert.Empty(lines);
    }

    [Fact]
    public void ASoundThatBreaksOffFadesAway()
    {
        source.Clip = Decoded(OggWriter.Write(Tone(48000, 2), 2));
        var heard = Record(written =>
        {
            source.Play();
            Hear(written, 6000);
            source.Stop();
            Hear(written, 6000);
        });
        var steps = heard.Skip(2).Zip(heard, (next, sample) => Math.Abs(next - sample));
        Assert.InRange(steps.Max(), .01f, .03f);
        Assert.InRange(heard.Count(sample => sample != 0), 6000, 30000);
    }
}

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

    /// <summary>All that was heard between silences of 10 ms.</summary>
    static List<float[]> Sounds(ReadOnlySpan<float> heard)
    {
        var sounds = new List<float[]>();
        var silence = new float[960];
        for (int begin; (begin = heard.IndexOfAnyExcept(0)) >= 0; )
        {
            heard = heard[begin..];
            var end = heard.IndexOf(silence);
            sounds.Add(heard[..(end < 0 ? heard.Length : end)].ToArray());
            heard = heard[sounds[^1].Length..];
        }
        return sounds;
    }

    static void AssertBegins(float[] expected, float[] sound)
    {
        var first = expected.AsSpan().IndexOfAnyExcept(0);
        Assert.Equal(expected[first..], sound.Take(expected.Length - first));
    }

    [Fact]
    public void ADeviceGetsTheExactSamplesAlsoOverPauseAndLoop()
    {
        source.Clip = Decoded(OggWriter.Write(Tone(6000, 2), 2));
        source.Loop = true;
        source.Volume = .5f;
        var place = 0;
        var heard = Record(written =>
        {
            source.Play();
            Until(() => { written(); return source.Time > .05f; });
            source.Pause();
            place = (int)MathF.Round(source.Time * 48000) * 2;
            Hear(written, 12000);
            Assert.Equal(place, (int)MathF.Round(source.Time * 48000) * 2);
            source.Resume();
            Hear(written, 24000);
        });
        var samples = source.Clip.Samples!.Select(sample => sample / 65536f).ToArray();
        var sounds = Sounds(heard);
        Assert.Equal(2, sounds.Count);
        AssertBegins(samples[..place], sounds[0]);
        AssertBegins([.. samples[place..], .. samples, .. samples[..2000]], sounds[1]);
    }

    [Fact]
    public void AShortSoundIsHeardWholeAlsoAfterManyOthers()
    {
        var one = Decoded(OggWriter.Write(Tone(6000, 1), 1));
        var two = Decoded(OggWriter.Write(Tone(6000, 2), 2));
        var heard = Record(written =>
        {
            for (var i = 0; i < 200; i++)
            {
                source.Clip = i % 2 == 0 ? two : one;
                source.Play();
            }
            source.Stop();
            Hear(written, 12000);
            source.Clip = two;
            source.Play();
            Until(() => { written(); return !source.Playing; });
            Hear(written, 6000);
        });
        AssertBegins([.. two.Samples!.Take(11900).Select(sample => sample / 32768f)], Sounds(heard)[^1]);
    }

    [Fact]
    public void ASoundGoesOnWhereItWasWhenADeviceComes()
    {
        source.Clip = Decoded(OggWriter.Write(Tone(48000, 2), 2));
        source.Play();
        Frame(.25f);
        var heard = Record(written => Hear(written, 6000));
        var rest = source.Clip.Samples!.Skip(2 * 12000).Take(2000);
        AssertBegins([.. rest.Select(sample => sample / 32768f)], Sounds(heard)[0]);
    }

    /// <summary>
    /// SDL forgets an output that has gone, unless the sound still plays on it: then the whole sound server has ended.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyTheLossOfItsOwnOutputBeginsTheSoundAnew(bool own) => Record(_ =>
    {
        Lose(own ? Output() : (SDL_AudioDeviceID)99999);
        Frame(2);
        Assert.Equal(!own, Audio.Heard);
        Until(() => { Frame(0); return Audio.Heard; });
    });

    static unsafe SDL_AudioDeviceID Output()
    {
        using var outputs = SDL3.SDL_GetAudioPlaybackDevices();
        return outputs![0];
    }

    static void Lose(SDL_AudioDeviceID output)
    {
        var news = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED };
        news.adevice.which = output;
        new SdlEvents().Take(news);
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
            Until(() => { written(); return source.Time > .05f; });
            source.Stop();
            Hear(written, 12000);
        });
        var steps = heard.Skip(2).Zip(heard, (next, sample) => Math.Abs(next - sample));
        Assert.InRange(steps.Max(), .01f, .03f);
        Assert.InRange(heard.Count(sample => sample != 0), 4800, 30000);
    }

    [Fact]
    public void AfterALongSilenceALossIsNoticedSoon()
    {
        source.Clip = Decoded(OggWriter.Write(Tone(48000, 1), 1));
        source.Loop = true;
        source.Play();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none"u8);
        AudioDevice.Open();
        for (var i = 0; i < 20; i++)
        {
            Until(() => AudioDevice.LetsReadEvents);
            Frame(30);
        }
        // A device that takes a little once in a second and a half.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, "/dev/null"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_TIMESCALE, "50"u8);
        Until(() => { Frame(30); return Audio.Heard; });
        var seconds = 0;
        for (; Audio.Heard && seconds < 30; seconds++) Frame(1);
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DISK_TIMESCALE);
        Assert.InRange(seconds, 2, 6);
    }
}

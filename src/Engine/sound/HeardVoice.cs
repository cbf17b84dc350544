using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A voice with a stream of its own on the sound card, which does volume, pitch and mixing.</summary>
sealed unsafe class HeardVoice : Voice
{
    /// <summary>Seconds given in advance, so that a long frame makes no gap.</summary>
    const int Ahead = 2;

    readonly SDL_AudioDeviceID device;
    readonly SDL_AudioStream* stream;
    int next;
    bool given;

    HeardVoice(Clip clip, SDL_AudioDeviceID device, SDL_AudioStream* stream) : base(clip)
    {
        this.device = device;
        this.stream = stream;
    }

    /// <summary>Null when the sound card takes no more.</summary>
    public static HeardVoice? Create(Clip clip, SDL_AudioDeviceID device)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = Clip.Rate };
        var stream = SDL_CreateAudioStream(&format, null);
        return stream == null ? null : new HeardVoice(clip, device, stream);
    }

    public override double Place
    {
        get
        {
            if (Count == 0) return 0;
            // What waits in the stream may begin some rounds earlier.
            var place = next - SDL_GetAudioStreamQueued(stream) / (sizeof(short) * Channels);
            return place >= 0 ? place : (place % Count + Count) % Count;
        }
        set
        {
            SDL_ClearAudioStream(stream);
            next = Math.Clamp((int)value, 0, Count);
            given = false;
        }
    }

    public override bool Ended => given && SDL_GetAudioStreamAvailable(stream) <= 0;

    public override void Advance(float seconds, float volume, float pitch)
    {
        SDL_SetAudioStreamGain(stream, volume);
        SDL_SetAudioStreamFrequencyRatio(stream, Math.Clamp(pitch, .01f, 100));
        var size = sizeof(short) * Channels;
        var room = (int)(Ahead * Clip.Rate * Math.Max(1, pitch)) - SDL_GetAudioStreamQueued(stream) / size;
        while (room > 0 && !given)
        {
            var count = Math.Min(room, Count - next);
            fixed (short* samples = Samples)
                SDL_PutAudioStreamData(stream, (nint)(samples + next * Channels), count * size);
            room -= count;
            next += count;
            if (next < Count) continue;
            given = !Loop || Count == 0;
            if (given) SDL_FlushAudioStream(stream);
            else next = 0;
        }
    }

    public override void Pause(bool paused)
    {
        if (paused) SDL_UnbindAudioStream(stream);
        else SDL_BindAudioStream(device, stream);
    }

    public override void Dispose()
    {
        SDL_DestroyAudioStream(stream);
        base.Dispose();
    }
}

/*
 * Drives one audio source and keeps the state of its channel beside it. Play starts a clip afresh;
 * after that Update has to be called once a frame with the volume of the group, to notice the end
 * of the clip, advance a fade through Step and write the volume to the source. A paused player
 * stays Active without Playing, so Update passes over it and its fade stands still.
 */
using System.Numerics;

namespace Qv;

public static partial class Sound
{
    /// <summary>One channel with fades and pause; the volume is its own times its group's times the whole's.</summary>
    public sealed class Player
    {
        /// <summary>Of all clips.</summary>
        const int SampleRate = 48000;

        readonly Engine.Source audio_;
        bool pause_, fade_, fade_stop_;
        float fade_start_, fade_end_, fade_time_, fade_endtime_;

        internal Player(Engine.SceneObject holder) => audio_ = holder.Add<Engine.Source>();

        /// <summary>In use, though perhaps paused.</summary>
        public bool Active { get; private set; }

        public bool Playing { get; private set; }

        public float Volume { get; set; } = 1;

        public bool Loop { get => audio_.Loop; set => audio_.Loop = value; }

        public float Pitch { get => audio_.Pitch; set => audio_.Pitch = value; }

        /// <summary>Seconds.</summary>
        public float Time { get => audio_.Time; set => audio_.Time = value; }

        /// <summary>A higher number means less important.</summary>
        public int Priority { get => audio_.Priority; set => audio_.Priority = value; }

        public Vector3 Position { get => audio_.Object.Position; set => audio_.Object.Position = value; }

        public bool Pause
        {
            get => pause_;
            set
            {
                if (!Active) return;
                pause_ = value;
                Playing = !value;
                if (value) audio_.Pause();
                else audio_.Resume();
            }
        }

        public void Play(Engine.Clip clip, float volume, float group, bool loop, int priority)
        {
            // A channel still in use is taken over: the old clip ends here without a fade.
            if (audio_.Playing) audio_.Stop();
            audio_.Clip = clip;
            audio_.Loop = loop;
            audio_.Priority = priority;
            Volume = volume;
            // A fade left over from the previous clip would otherwise change the new one, or even
            // end it.
            fade_ = false;
            fade_stop_ = false;
            pause_ = false;
            // Set before the source starts, so that the clip does not begin at the volume of the
            // last one.
            SetVolume(group);
            audio_.Play();
            Active = Playing = true;
        }

        /// <summary>At once, or after a fade of so many seconds.</summary>
        public void Stop(float time = 0)
        {
            if (!Active) return;
            // A paused player ends at once as well, because Fade and Update do nothing while it is
            // not Playing.
            if (time <= 0 || !Playing)
            {
                End();
                return;
            }
            Fade(Volume, 0, time);
            fade_stop_ = true;
        }

        public void Fade(float start, float end, float time)
        {
            if (!Playing) return;
            // With a time of zero or less the volume jumps to the end value, and the next Update
            // passes it to the source.
            fade_ = time > 0;
            Volume = fade_ ? start : end;
            fade_start_ = start;
            fade_end_ = end;
            fade_time_ = 0;
            fade_endtime_ = time;
        }

        /// <summary>Samples from the playing position on, or silence.</summary>
        public void GetPlayingData(float[] buffer)
        {
            Array.Clear(buffer);
            // The position in seconds becomes a sample index: 0.5 s gives 24000. At or behind the
            // end of the clip the buffer stays zero.
            if (Playing && audio_.Clip is { } clip && audio_.Time < clip.Length)
                clip.Read(buffer, (int)(audio_.Time * SampleRate));
        }

        internal void Update(float group)
        {
            if (!Playing) return;
            // The source has run out by itself, which frees the channel for the next sound.
            if (!audio_.Playing)
            {
                Active = Playing = false;
                return;
            }
            if (fade_ && !Step()) return;
            SetVolume(group);
        }

        /// <summary>Answers whether the sound goes on.</summary>
        bool Step()
        {
            fade_time_ += Engine.Time.Delta;
            if (fade_time_ < fade_endtime_)
            {
                // A fade from 1 to 0 in 2 s stands at 1 + 0.5 * (0 - 1) / 2 = 0.75 after half a
                // second.
                Volume = fade_start_ + fade_time_ * (fade_end_ - fade_start_) / fade_endtime_;
                return true;
            }
            // The last step mostly overshoots the end time, so the end value is set exactly.
            Volume = fade_end_;
            fade_ = false;
            if (fade_stop_) End();
            return !fade_stop_;
        }

        void End()
        {
            audio_.Stop();
            Active = Playing = pause_ = fade_ = false;
        }

        void SetVolume(float group) => audio_.Volume = Volume * group * Sound.Volume;
    }
}

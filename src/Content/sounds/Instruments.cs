using System.Numerics;

namespace Content.Sounds;

/// <summary>How each instrument sounds.</summary>
public static class Instruments
{
    const int Rate = Mix.Rate;

    public static readonly Dictionary<string, Action<Mix, Note>> All = new()
    {
        ["pluck"] = Each(Pluck),
        ["flute"] = Each(Flute),
        ["pad"] = Each(Pad),
        ["drum"] = Each(Drum),
        ["bell"] = Each(Bell),
        ["swish"] = Swish,
    };

    /// <summary>A chord is played note by note.</summary>
    static Action<Mix, Note> Each(Action<Mix, Note> play) => (mix, note) =>
    {
        foreach (var pitch in note.Pitches) play(mix, note with { Pitches = [pitch] });
    };

    /// <summary>
    /// A plucked string: a wave runs round a ring as long as itself and loses its edge. "ring" tells for how many beats
    /// it sounds, until a finger stops it.
    /// </summary>
    static void Pluck(Mix mix, Note note)
    {
        const int FadeIn = 40, FadeOut = 4000;
        var seconds = note["ring", 3];
        var damp = note["damp", .9965];
        var period = Rate / Note.Hertz(note.Pitch);
        var size = (int)(period - .5);
        var rest = period - .5 - size;
        var tune = (1 - rest) / (1 + rest);
        var ring = new double[size + 1];
        FillWithPartials(ring, note["bright", .42], mix.Random);
        var place = 0;
        // As if the wave had run for ever: a filter that starts from nothing would leave an offset in the ring.
        var before = (ring[^1] + ring[0]) / 2 * damp;
        var out1 = before;
        mix.Play(note.Start, seconds, note.Gain, note.Pan, i =>
        {
            var sound = ring[place];
            var y = (sound + ring[(place + 1) % ring.Length]) / 2 * damp;
            out1 = tune * y + before - tune * out1;
            before = y;
            ring[place] = out1;
            place = (place + 1) % ring.Length;
            return sound * Math.Min(1, i / (double)FadeIn) * Math.Min(1, (seconds * Rate - i) / FadeOut);
        });
    }

    /// <summary>
    /// Every partial as strong as it is on average in noise that a filter has softened. Noise itself now and then
    /// lacks the lowest one, and the string then sounds an octave too high.
    /// </summary>
    static void FillWithPartials(double[] ring, double bright, Random random)
    {
        var noise = 2 / Math.Sqrt(3 * ring.Length);
        for (var partial = 1; partial <= (ring.Length - 1) / 2; partial++)
        {
            var step = Complex.FromPolarCoordinates(1, Math.Tau * partial / ring.Length);
            var strength = noise * bright / (1 - (1 - bright) * Complex.Conjugate(step)).Magnitude;
            var wave = Complex.FromPolarCoordinates(strength, Math.Tau * random.NextDouble());
            for (var i = 0; i < ring.Length; i++, wave *= step) ring[i] += wave.Real;
        }
    }

    /// <summary>A bamboo flute: the tone bends up to its pitch, then trembles a little.</summary>
    static void Flute(Mix mix, Note note)
    {
        var angle = 0.0;
        var breath = 0.0;
        var hz = Note.Hertz(note.Pitch);
        mix.Play(note.Start, note.Length + .25, note.Gain, note.Pan, i =>
        {
            var s = i / (double)Rate;
            angle += Math.Tau * hz / Rate
                * (1 + .006 * Math.Sin(Math.Tau * 5.1 * s) * Math.Clamp(2 * (s - .25), 0, 1)
                    - .012 * Math.Exp(-30 * s));
            breath += (mix.Noise() - breath) * .25;
            var (sin, cos) = Math.SinCos(angle);
            return Math.Min(1, s / .09) * Math.Min(1, (note.Length + .25 - s) / .25)
                * (Tone(sin, cos, .22, .07) + .1 * breath);
        });
    }

    /// <summary>A sine with its next two overtones, all three made of its first one.</summary>
    static double Tone(double sin, double cos, double second, double third) =>
        sin * (1 + second * 2 * cos + third * (3 - 4 * sin * sin));

    /// <summary>A soft tone, meant for chords: twice, a little apart in pitch and place.</summary>
    static void Pad(Mix mix, Note note)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var (sin, cos) = Math.SinCos(mix.Random.NextDouble() * Math.Tau);
            var (stepSin, stepCos) = Math.SinCos(Math.Tau * Note.Hertz(note.Pitch + .05 * side) / Rate);
            mix.Play(note.Start, note.Length + .9, note.Gain, .5 + .25 * side, i =>
            {
                var s = i / (double)Rate;
                // Turning on by the same angle is much faster than a new sine for each sample.
                (sin, cos) = (sin * stepCos + cos * stepSin, cos * stepCos - sin * stepSin);
                return Math.Min(1, s / .8) * Math.Min(1, (note.Length + .9 - s) / .9) * Tone(sin, cos, .25, .1);
            });
        }
    }

    /// <summary>A struck skin or, high and short, a wooden block; the pitch is in hertz.</summary>
    static void Drum(Mix mix, Note note)
    {
        var decay = note["decay", 9];
        var noise = note["noise", .1];
        var angle = 0.0;
        var level = 0.0;
        // A short one is over long before the second is.
        mix.Play(note.Start, Math.Min(1, 10 / decay), note.Gain, note.Pan, i =>
        {
            var s = i / (double)Rate;
            angle += Math.Tau * note.Pitch / Rate * (1 + 1.2 * Math.Exp(-45 * s));
            level += (mix.Noise() - level) * .3;
            return (Math.Sin(angle) * Math.Exp(-decay * s) + level * noise * Math.Exp(-60 * s)) * Math.Min(1, 900 * s);
        });
    }

    /// <summary>A small bell: overtones that do not fit together, the high ones gone first.</summary>
    static void Bell(Mix mix, Note note)
    {
        ReadOnlySpan<(double Ratio, double Gain)> tones = [(1, 1), (2.004, .35), (2.76, .45), (5.4, .2), (8.93, .08)];
        var decay = note["decay", 3.5];
        foreach (var (ratio, gain) in tones)
        {
            var step = Math.Tau * Note.Hertz(note.Pitch) * ratio / Rate;
            if (step < 2.6)
                mix.Play(note.Start, Math.Min(4, 7 / decay), note.Gain * gain, note.Pan, i =>
                    Math.Sin(step * i) * Math.Exp(-decay * Math.Sqrt(ratio) * i / Rate) * Math.Min(1, i / 40.0));
        }
    }

    /// <summary>Air: noise through a band that glides from one pitch (in hertz) to the next.</summary>
    static void Swish(Mix mix, Note note)
    {
        var low = 0.0;
        var band = 0.0;
        var narrow = note["narrow", .5];
        var from = note.Pitch;
        var to = note.Pitches[^1];
        mix.Play(note.Start, note.Length, note.Gain, note.Pan, i =>
        {
            var u = i / (note.Length * Rate);
            var f = 2 * Math.Sin(Math.PI * Math.Min(from * Math.Pow(to / from, u), 7500) / Rate);
            low += f * band;
            band += f * (mix.Noise() - low - narrow * band);
            return band * Math.Pow(Math.Sin(Math.PI * Math.Pow(u, note["skew", .6])), 2);
        });
    }
}

namespace Content.Sounds;

/// <summary>
/// The stereo buffer that instruments play into. In a loop, what rings past the end sounds on at the start.
/// </summary>
public sealed class Mix(int samples, bool loop)
{
    public const int Rate = 48000;

    public readonly float[] Left = new float[samples], Right = new float[samples];
    public int Length => samples;
    public bool Loop => loop;

    /// <summary>One source of noise for a piece, so that it sounds the same each time it is built.</summary>
    public readonly Random Random = new(7);

    public double Noise() => Random.NextDouble() * 2 - 1;

    /// <summary>Adds samples from a time on; pan 0 is left, 1 is right.</summary>
    public void Play(double start, double seconds, double gain, double pan, Func<int, double> sample)
    {
        var first = (int)Math.Round(start * Rate);
        var count = (int)(seconds * Rate);
        var (left, right) = (gain * Math.Sqrt(1 - pan), gain * Math.Sqrt(pan));
        for (var i = 0; i < count; i++)
        {
            var at = first + i;
            if (at >= samples)
            {
                if (!loop) break;
                at %= samples;
            }
            var value = sample(i);
            Left[at] += (float)(left * value);
            Right[at] += (float)(right * value);
        }
    }

    /// <summary>
    /// Brings the piece to a loudness in LUFS, or as near as its peak allows; what is no loop ends softly.
    /// </summary>
    public Mix Finish(double loudness, double peak, int fadeOut)
    {
        var highest = Math.Max(Left.Max(MathF.Abs), Right.Max(MathF.Abs));
        var gain = Math.Min(Math.Pow(10, (loudness - Loudness.Of(this)) / 20), peak / Math.Max(highest, 1e-9));
        foreach (var side in new[] { Left, Right })
            for (var i = 0; i < samples; i++)
                side[i] *= (float)(gain * (loop ? 1 : Math.Min(1, (samples - 1 - i) / (double)fadeOut)));
        return this;
    }
}

namespace Content.Sounds;

/// <summary>The stereo buffer that instruments play into. In a loop, what rings past the end sounds on at the start.</summary>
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
        var (first, count) = ((int)Math.Round(start * Rate), (int)(seconds * Rate));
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
}

namespace Content.Sounds;

/// <summary>The echo of a small wooden hall: rings of different lengths that feed back darker each time.</summary>
public static class Room
{
    static readonly int[] Rings = [1557, 1777, 1999, 2239, 2473, 2687];
    const int RightLonger = 37;

    /// <summary>After so many samples an echo can't be heard any more.</summary>
    const int Longest = 3 * Mix.Rate;

    public static void Add(Mix mix, double part)
    {
        Add(mix.Left, part, 0, mix.Loop);
        Add(mix.Right, part, RightLonger, mix.Loop);
    }

    static void Add(float[] sound, double part, int longer, bool loop)
    {
        var echo = new float[sound.Length];
        foreach (var length in Rings)
        {
            var ring = new double[length + longer];
            var place = 0;
            var level = 0.0;
            // The end of a loop is heard once before, so that its start already has the echo of it.
            for (var i = loop ? -Math.Min(Longest, sound.Length) : 0; i < sound.Length; i++)
            {
                var y = ring[place];
                level += (y - level) * .45;
                ring[place] = sound[i < 0 ? i + sound.Length : i] + .8 * level;
                if (++place == ring.Length) place = 0;
                if (i >= 0) echo[i] += (float)(part * y / Rings.Length);
            }
        }
        for (var i = 0; i < sound.Length; i++) sound[i] += echo[i];
    }
}

namespace Engine;

/// <summary>
/// Keeps the sum of all voices below full scale, where it would crackle. The sound passes a little late, so that it is
/// already turned down when the loud moment comes.
/// </summary>
sealed class Limiter
{
    /// <summary>Samples that one gain leads to the next: 5 ms of stereo.</summary>
    const int Block = 512;

    /// <summary>Rounding and the sound card's own filters add a little.</summary>
    const float Highest = .95f;

    /// <summary>How much of full volume comes back with each block: all of it takes half a second.</summary>
    const float Recovery = .01f;

    /// <summary>The block that is heard next, and the one after it.</summary>
    readonly float[] held = new float[2 * Block];

    int place;
    float peak;

    /// <summary>Gains at the start and the end of the block that is heard, and what the one after it bears.</summary>
    float from = 1, to = 1, next = 1;

    /// <summary>Turns the samples into those of two blocks before, whatever number of them comes at once.</summary>
    public void Apply(Span<float> sound)
    {
        foreach (ref var sample in sound)
        {
            var come = sample;
            peak = Math.Max(peak, Math.Abs(come));
            sample = held[place] * (from + (to - from) * (place % Block) / Block);
            held[place] = come;
            place = (place + 1) % held.Length;
            if (place % Block == 0) Turn();
        }
    }

    void Turn()
    {
        var last = peak > Highest ? Highest / peak : 1;
        from = to;
        to = Math.Min(Math.Min(next, last), to + Recovery);
        next = last;
        peak = 0;
    }
}

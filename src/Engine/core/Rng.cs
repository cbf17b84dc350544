namespace Engine;

/// <summary>The game's random generators; seeded together, once, and by tests.</summary>
public sealed class Rng
{
    /// <summary>Decides what happens: who comes, who is hit, what is drawn.</summary>
    public static readonly Rng Lots = new();

    /// <summary>
    /// Decides what only meets the eye or the ear. That may load late or be left out, and must not change a lot.
    /// </summary>
    public static readonly Rng Looks = new();

    Random random = new();

    public static void Seed(int seed)
    {
        Lots.random = new(seed);
        Looks.random = new(seed);
    }

    /// <summary>A whole number from <paramref name="from"/> up to, but not, <paramref name="to"/>.</summary>
    public int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>A number between the two, both included.</summary>
    public float Range(float from, float to) =>
        from + (to - from) * (float)(random.NextInt64(1L << 24 | 1) / (double)(1L << 24));

    /// <summary>0 to 1, both included.</summary>
    public float Value => Range(0f, 1f);
}

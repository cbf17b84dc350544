namespace Engine;

/// <summary>The one random generator of the game; seeded once, and by tests.</summary>
public static class Rng
{
    static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>A whole number from <paramref name="from"/> up to, but not, <paramref name="to"/>.</summary>
    public static int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>A number between the two, both included.</summary>
    public static float Range(float from, float to) =>
        from + (to - from) * (float)(random.NextInt64(1L << 24 | 1) / (double)(1L << 24));

    /// <summary>0 to 1, both included.</summary>
    public static float Value => Range(0f, 1f);
}

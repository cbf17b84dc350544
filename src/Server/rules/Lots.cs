using System.Threading;

namespace Server;

/// <summary>
/// The random generator for everything that luck decides. Tests seed it; secrets never come from here.
/// </summary>
public static class Lots
{
    static readonly Lock gate = new();
    static Random random = new();

    public static void Seed(int seed)
    {
        lock (gate) random = new(seed);
    }

    /// <summary>Returns a number from 0 to <paramref name="count"/> - 1.</summary>
    public static int Next(int count)
    {
        lock (gate) return random.Next(count);
    }

    /// <summary>Returns a number between the two, both included.</summary>
    public static int Between(int least, int most) => least + Next(most - least + 1);
}

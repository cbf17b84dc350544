using System.Threading;

namespace Server;

/// <summary>The random numbers of all lotteries. Tests seed them; secrets never come from here.</summary>
public static class Lots
{
    static readonly Lock gate = new();
    static Random random = new();

    public static void Seed(int seed)
    {
        lock (gate) random = new(seed);
    }

    /// <summary>0 to <paramref name="count"/> - 1.</summary>
    public static int Next(int count)
    {
        lock (gate) return random.Next(count);
    }

    /// <summary>Both ends included.</summary>
    public static int Between(int least, int most) => least + Next(most - least + 1);
}

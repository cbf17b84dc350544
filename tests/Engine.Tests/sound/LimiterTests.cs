namespace Engine.Tests.Sound;

public sealed class LimiterTests
{
    const int Late = 1024;

    /// <summary>A tone that swells and fades again, given in pieces of any size.</summary>
    static (float[] Given, float[] Heard) Play(float loud)
    {
        static float Swell(int i) =>
            i is > 20000 and < 30000 ? MathF.Pow(MathF.Sin(MathF.PI * (i - 20000) / 10000), 2) : 0;
        var given = Enumerable.Range(0, 96000)
            .Select(i => (.4f + (loud - .4f) * Swell(i)) * MathF.Sin(i * .07f))
            .ToArray();
        var heard = given.ToArray();
        var limiter = new Limiter();
        for (int at = 0, size = 1; at < heard.Length; at += size, size = size * 7 % 3001 + 1)
            limiter.Apply(heard.AsSpan(at, Math.Min(size, heard.Length - at)));
        return (given, heard);
    }

    [Fact]
    public void ASumBelowFullScalePassesUnchanged()
    {
        var (given, heard) = Play(.9f);
        Assert.Equal(given[..^Late], heard[Late..]);
    }

    [Fact]
    public void ALoudMomentIsTurnedDownWithoutAJumpAndTheRestComesBack()
    {
        var (given, heard) = Play(3);
        Assert.InRange(heard.Max(MathF.Abs), .9f, .951f);
        Assert.Equal(given[..18000], heard[Late..(18000 + Late)]);
        Assert.Equal(given[^20000..^Late], heard[^(20000 - Late)..]);
        // No step between two samples is greater than the loudest tone itself makes.
        Assert.InRange(heard.Zip(heard.Skip(1), (a, b) => Math.Abs(a - b)).Max(), 0, .95f * .07f * 1.2f);
    }
}

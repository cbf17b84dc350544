namespace Qv;

/// <summary>
/// A small generator of its own (multiplier 48271, modulo 2^31 - 1). The game draws from <see cref="Engine.Rng"/>.
/// </summary>
public static class Rand
{
    public const int MOD = 2147483647, MUL = 48271, QUO = 44488, REM = 3399;

    // Never a multiple of MOD: the generator would stay there for ever.
    static int rand_ = (int)(Engine.Clock.Now.Ticks % (MOD - 1)) + 1;

    public static int Get()
    {
        rand_ = rand_ % QUO * MUL - rand_ / QUO * REM;
        if (rand_ <= 0) rand_ += MOD;
        return rand_;
    }

    /// <summary>0 to <paramref name="size"/> - 1.</summary>
    public static int Get(int size) => (int)((long)(Get() & 0xFFFF) * size >> 16);

    /// <summary>Both ends included.</summary>
    public static int Get(int min, int max) => min + Get(max - min + 1);
}

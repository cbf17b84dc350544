namespace Engine;

/// <summary>The two clocks, in float seconds: scaled (a battle can pause or speed it up) and real.</summary>
public static class Time
{
    /// <summary>
    /// After a long hold-up, such as the machine's sleep, everything that moves goes on where it was and doesn't jump.
    /// </summary>
    const float LongestStep = 1 / 3f;

    static double sinceStart, sinceScene;

    /// <summary>Scaled seconds since the previous step.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Real seconds since the previous step.</summary>
    public static float UnscaledDelta { get; internal set; }

    /// <summary>
    /// Real seconds since the start, never paused; the time that the machine slept counts. Without a window it is the
    /// stepped time.
    /// </summary>
    public static float SinceStart => (float)sinceStart;

    internal static double Precise => sinceStart;

    /// <summary>Scaled seconds since the current scene was loaded.</summary>
    public static float SinceScene { get => (float)sinceScene; internal set => sinceScene = value; }

    /// <summary>0 pauses, 1 is normal, 2 doubles.</summary>
    public static float Scale { get; set; } = 1;

    internal static void Reset()
    {
        sinceStart = sinceScene = 0;
        Delta = UnscaledDelta = 0;
        Scale = 1;
    }

    internal static void Advance(float seconds)
    {
        UnscaledDelta = Math.Min(seconds, LongestStep);
        Delta = UnscaledDelta * Scale;
        sinceStart += seconds;
        sinceScene += Delta;
    }
}

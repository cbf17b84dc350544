namespace Engine;

/// <summary>The two clocks, in float seconds: scaled (a battle can pause or speed it up) and real.</summary>
public static class Time
{
    /// <summary>Scaled seconds since the previous step.</summary>
    public static float Delta { get; internal set; }

    public static float UnscaledDelta { get; internal set; }

    /// <summary>Real seconds since the start, never paused. Without a window it is the stepped time.</summary>
    public static float SinceStart { get; internal set; }

    /// <summary>Scaled seconds since the current scene was loaded.</summary>
    public static float SinceScene { get; internal set; }

    /// <summary>0 pauses, 1 is normal, 2 doubles.</summary>
    public static float Scale { get; set; } = 1;
}

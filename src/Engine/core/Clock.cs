namespace Engine;

/// <summary>The wall clock of the machine, in one place so that tests can move it.</summary>
public static class Clock
{
    /// <summary>Added to the machine's clock.</summary>
    public static TimeSpan Offset { get; set; }

    /// <summary>
    /// Stands in for the machine's clock, and is local time like that: time then moves only when this is set again.
    /// </summary>
    public static DateTime? Stopped
    {
        get;
        set => field = value is { } time ? DateTime.SpecifyKind(time, DateTimeKind.Local) : null;
    }

    /// <summary>Local wall clock time.</summary>
    public static DateTime Now => (Stopped ?? DateTime.Now) + Offset;
}

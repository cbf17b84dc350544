namespace Engine;

/// <summary>The wall clock of the machine, in one place so that tests can move it.</summary>
public static class Clock
{
    /// <summary>Added to the machine's clock.</summary>
    public static TimeSpan Offset { get; set; }

    /// <summary>
    /// Stands in for the machine's clock, and is local time like that: time then moves only when this is set again.
    /// A local time stays as it is, since the hour that comes twice when summer time ends is marked in it.
    /// </summary>
    public static DateTime? Stopped
    {
        get;
        set => field = value is { Kind: not DateTimeKind.Local } time
            ? DateTime.SpecifyKind(time, DateTimeKind.Local)
            : value;
    }

    /// <summary>Local wall clock time.</summary>
    public static DateTime Now => (Stopped ?? DateTime.Now) + Offset;
}

namespace Engine;

/// <summary>The wall clock of the machine, in one place so that tests can move it.</summary>
public static class Clock
{
    /// <summary>Added to the machine's clock.</summary>
    public static TimeSpan Offset { get; set; }

    /// <summary>Stands in for the machine's clock: time then moves only when this is set again.</summary>
    public static DateTime? Stopped { get; set; }

    /// <summary>Local wall clock time.</summary>
    public static DateTime Now => (Stopped ?? DateTime.Now) + Offset;
}

namespace Engine;

/// <summary>The wall clock of the machine, in one place so that tests can move it.</summary>
public static class Clock
{
    /// <summary>Added to the machine's clock.</summary>
    public static TimeSpan Offset { get; set; }

    /// <summary>Local wall clock time.</summary>
    public static DateTime Now => DateTime.Now + Offset;
}

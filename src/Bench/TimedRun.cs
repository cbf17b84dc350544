using System.Diagnostics;

/// <summary>
/// Times whole frames and loads by the clock: the middle one of many runs, what the slowest tenth needs at least, and
/// the memory each run takes.
/// </summary>
public static class TimedRun
{
    public static void Print(string what, int runs, Action run) => Print(what, runs, Timed(run));

    /// <summary>For a part of each run, which tells its time itself.</summary>
    public static void Print(string what, int runs, Func<TimeSpan> run)
    {
        var (middle, slow, bytes) = Measure(runs, run);
        Row(what, middle, "ms", $"slow {slow:F3} ms, {bytes / runs:N0} bytes");
    }

    /// <summary>One row of the table.</summary>
    public static void Row(string what, double figure, string unit, string remark = "") =>
        Console.WriteLine($"{what,-52} {figure,9:0.###} {unit,-2}  {remark}".TrimEnd());

    /// <summary>The bytes are those of all runs together.</summary>
    public static (double Middle, double Slow, long Bytes) Measure(int runs, Action run) => Measure(runs, Timed(run));

    static (double Middle, double Slow, long Bytes) Measure(int runs, Func<TimeSpan> run)
    {
        for (var i = 0; i < runs / 2; i++) run();
        var times = new double[runs];
        var memory = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < runs; i++) times[i] = run().TotalMilliseconds;
        memory = GC.GetAllocatedBytesForCurrentThread() - memory;
        Array.Sort(times);
        return (times[runs / 2], times[runs * 9 / 10], memory);
    }

    static Func<TimeSpan> Timed(Action run) => () =>
    {
        var start = Stopwatch.GetTimestamp();
        run();
        return Stopwatch.GetElapsedTime(start);
    };
}

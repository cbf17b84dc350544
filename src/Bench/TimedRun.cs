using System.Diagnostics;

/// <summary>
/// Times whole frames and loads by the clock: the middle one of many runs, what the slowest tenth needs at least, and
/// the memory each run takes.
/// </summary>
public static class TimedRun
{
    public static void Print(string what, int runs, Action run) => Print(what, runs, () =>
    {
        var start = Stopwatch.GetTimestamp();
        run();
        return Stopwatch.GetElapsedTime(start);
    });

    /// <summary>For a part of each run, which tells its time itself.</summary>
    public static void Print(string what, int runs, Func<TimeSpan> run)
    {
        for (var i = 0; i < runs / 2; i++) run();
        var times = new double[runs];
        var memory = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < runs; i++) times[i] = run().TotalMilliseconds;
        memory = GC.GetAllocatedBytesForCurrentThread() - memory;
        Array.Sort(times);
        Console.WriteLine(
            $"{what,-60} {times[runs / 2],8:F3} ms   slow {times[runs * 9 / 10],8:F3} ms   {memory / runs,10:N0} bytes");
    }
}

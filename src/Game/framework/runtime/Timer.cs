/*
 * Adds up running time over several starts and stops; Reset halts the count and returns it to
 * zero.
 */
using System.Diagnostics;

namespace Qv;

/// <summary>A stopwatch.</summary>
public sealed class Timer
{
    readonly Stopwatch sw_ = new();

    /// <summary>Ticks of the stopwatch.</summary>
    public long Time => sw_.ElapsedTicks;

    public void Start() => sw_.Start();

    public void Stop() => sw_.Stop();

    public void Reset() => sw_.Reset();
}

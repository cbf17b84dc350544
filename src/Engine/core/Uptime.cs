using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>The time since the machine was started, including the time that it has slept.</summary>
internal static unsafe class Uptime
{
    struct Timespec
    {
        public nint Seconds, Nanoseconds;
    }

    /// <summary>Their usual clocks stand still while the machine sleeps.</summary>
    const int LinuxBoottime = 7, MacMonotonicRaw = 4;

    const long Billion = 1_000_000_000;

    /// <summary>
    /// Null on Windows, whose usual clock counts sleep. Looked up by hand in the whole program, not in the C library:
    /// tools that preload another clock, such as faketime, then change this one too.
    /// </summary>
    static readonly delegate* unmanaged<int, Timespec*, int> readClock =
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "clock_gettime", out var found)
            ? (delegate* unmanaged<int, Timespec*, int>)found
            : null;

    /// <summary>Added to the machine's own, for tests.</summary>
    public static TimeSpan Slept { get; set; }

    public static long Nanoseconds => Read() + (long)Slept.TotalNanoseconds;

    static long Read()
    {
        if (readClock == null) return (long)SDL3.SDL_GetTicksNS();
        Timespec time;
        _ = readClock(OperatingSystem.IsMacOS() ? MacMonotonicRaw : LinuxBoottime, &time);
        return time.Seconds * Billion + time.Nanoseconds;
    }
}

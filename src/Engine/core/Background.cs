using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Work on other threads. It is counted, so that a test can let it finish between two steps.</summary>
public static class Background
{
    static readonly object gate = new();
    static int jobs, downloads;

    /// <summary>A job is running, or a posted form waits for its answer.</summary>
    public static bool Working => Volatile.Read(ref jobs) > 0;

    /// <summary>A file or a page is on its way.</summary>
    public static bool Downloading => Volatile.Read(ref downloads) > 0;

    /// <summary>Runs the job on the thread pool.</summary>
    public static void Run(Action job)
    {
        Count(false, 1);
        ThreadPool.QueueUserWorkItem(RunCounted, job, false);
    }

    /// <summary>Runs work that fetches or installs files on the thread pool.</summary>
    public static void Download(Func<Task> work)
    {
        Count(true, 1);
        Task.Run(work).ContinueWith(static _ => Count(true, -1), TaskScheduler.Default);
    }

    /// <summary>Blocks while <see cref="Working"/>; false when the time has run out.</summary>
    public static bool WaitForWork(TimeSpan longest) => WaitForNone(ref jobs, longest);

    /// <summary>Blocks while <see cref="Downloading"/>; false when the time has run out.</summary>
    public static bool WaitForDownloads(TimeSpan longest) => WaitForNone(ref downloads, longest);

    internal static void Count(bool download, int change)
    {
        lock (gate)
        {
            ref var count = ref download ? ref downloads : ref jobs;
            count += change;
            if (count == 0) Monitor.PulseAll(gate);
        }
    }

    static bool WaitForNone(ref int count, TimeSpan longest)
    {
        lock (gate)
        {
            while (count > 0)
                if (!Monitor.Wait(gate, longest)) return false;
            return true;
        }
    }

    static void RunCounted(Action job)
    {
        try
        {
            job();
        }
        finally
        {
            Count(false, -1);
        }
    }
}

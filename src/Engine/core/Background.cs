using System.Threading;

namespace Engine;

/// <summary>Work on other threads. It is counted, so that a test can let it finish between two steps.</summary>
public static class Background
{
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

    internal static void Count(bool download, int change) => Interlocked.Add(ref download ? ref downloads : ref jobs, change);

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

using System.Threading;
using System.Threading.Tasks;

namespace Qvam;

/// <summary>
/// Works on what it is given on the thread pool, one batch after the other and in order. A failure stops it, and
/// nothing is lost, until <see cref="Resume"/>.
/// </summary>
sealed class WorkLine<T>(int most, Func<T[], Task> work)
{
    readonly Lock gate = new();
    readonly Queue<T> waiting = new();
    bool running;
    Exception? failure;

    /// <summary>Why it stands still, or null.</summary>
    public Exception? Failure
    {
        get
        {
            lock (gate) return failure;
        }
    }

    public bool Busy
    {
        get
        {
            lock (gate) return waiting.Count > 0;
        }
    }

    public void Add(T item)
    {
        lock (gate)
        {
            waiting.Enqueue(item);
            Start();
        }
    }

    /// <summary>Tries the failed batch again.</summary>
    public void Resume()
    {
        lock (gate)
        {
            failure = null;
            Start();
        }
    }

    /// <summary>Drops what waits; the running batch comes to its end.</summary>
    public void Clear()
    {
        lock (gate) waiting.Clear();
    }

    void Start()
    {
        if (running || failure != null) return;
        running = true;
        Engine.Background.Download(Run);
    }

    async Task Run()
    {
        while (Next() is { } batch)
            try
            {
                await work(batch);
                lock (gate)
                    for (var i = 0; i < batch.Length && waiting.Count > 0; i++) waiting.Dequeue();
            }
#pragma warning disable CA1031 // Whatever went wrong, somebody waits for this work.
            catch (Exception fault)
#pragma warning restore CA1031
            {
                lock (gate) failure = fault;
            }
    }

    /// <summary>The batch stays in the queue until it is done.</summary>
    T[]? Next()
    {
        lock (gate)
        {
            running = waiting.Count > 0 && failure == null;
            return running ? [.. waiting.Take(most)] : null;
        }
    }
}

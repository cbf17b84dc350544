using System.Threading;
using System.Threading.Tasks;

namespace Qvam;

/// <summary>
/// Works on what it is given on the thread pool, one batch after the other and in order. A failure stops it, and
/// nothing is lost, until <see cref="Resume"/>.
/// </summary>
sealed class WorkLine<T>(int most, Func<T[], Task> work)
{
    readonly Lock gate_ = new();
    readonly Queue<T> waiting_ = new();
    bool running_;
    Exception? failure_;

    /// <summary>Why it stands still, or null.</summary>
    public Exception? Failure
    {
        get
        {
            lock (gate_) return failure_;
        }
    }

    public bool Busy
    {
        get
        {
            lock (gate_) return waiting_.Count > 0;
        }
    }

    public void Add(T item)
    {
        lock (gate_)
        {
            waiting_.Enqueue(item);
            Start();
        }
    }

    /// <summary>Tries the failed batch again.</summary>
    public void Resume()
    {
        lock (gate_)
        {
            failure_ = null;
            Start();
        }
    }

    /// <summary>Drops what waits; the running batch comes to its end.</summary>
    public void Clear()
    {
        lock (gate_) waiting_.Clear();
    }

    void Start()
    {
        if (running_ || failure_ != null) return;
        running_ = true;
        Engine.Background.Download(Run);
    }

    async Task Run()
    {
        while (Next() is { } batch)
            try
            {
                await work(batch);
                lock (gate_)
                    for (var i = 0; i < batch.Length && waiting_.Count > 0; i++) waiting_.Dequeue();
            }
#pragma warning disable CA1031 // Whatever went wrong, somebody waits for this work.
            catch (Exception fault)
#pragma warning restore CA1031
            {
                lock (gate_) failure_ = fault;
            }
    }

    /// <summary>The batch stays in the queue until it is done.</summary>
    T[]? Next()
    {
        lock (gate_)
        {
            running_ = waiting_.Count > 0 && failure_ == null;
            return running_ ? [.. waiting_.Take(most)] : null;
        }
    }
}

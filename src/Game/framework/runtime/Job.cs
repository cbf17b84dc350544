namespace Qv;

/// <summary>Work on a pool thread that a routine can wait for. A failure ends it too and leaves its message.</summary>
public sealed class Job : Engine.Wait
{
    readonly Action work;
    volatile bool done;

    public Job(Action work)
    {
        this.work = work;
        Engine.Background.Run(() => Run(this));
    }

    public override bool KeepWaiting => !done;

    /// <summary>Why the work failed; null when it did not.</summary>
    public string? Error => Fault?.Message;

    public Exception Fault { get; private set; }

    static void Run(Job job)
    {
        try
        {
            job.work();
        }
#pragma warning disable CA1031 // Whatever went wrong, the owner has to learn of it.
        catch (Exception error)
#pragma warning restore CA1031
        {
            job.Fault = error;
        }
        job.done = true;
    }
}

namespace Qv;

/// <summary>Work on a pool thread that a routine can wait for. A failure ends it too and leaves its message.</summary>
public sealed class Job : Engine.Wait
{
    readonly Action work_;
    volatile bool done_;

    public Job(Action work)
    {
        work_ = work;
        Engine.Background.Run(() => Run(this));
    }

    public override bool KeepWaiting => !done_;

    /// <summary>Why the work failed; null when it did not.</summary>
    public string? Error => Fault?.Message;

    public Exception? Fault { get; private set; }

    static void Run(Job job)
    {
        try
        {
            job.work_();
        }
#pragma warning disable CA1031 // Whatever went wrong, the owner has to learn of it.
        catch (Exception error)
#pragma warning restore CA1031
        {
            job.Fault = error;
        }
        job.done_ = true;
    }
}

using System.Collections;

namespace Engine;

/// <summary>A running stepped routine.</summary>
public sealed class Routine
{
    static readonly List<Routine> running = [];

    readonly Component owner;
    readonly IEnumerator steps;
    readonly long born = SceneLoop.Frame;

    Routine(Component owner, IEnumerator steps)
    {
        this.owner = owner;
        this.steps = steps;
    }

    /// <summary>Also after it was stopped or has failed, so that nobody waits for it for ever.</summary>
    public bool Done { get; private set; }

    internal static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        running.Add(routine);
        routine.Step();
        return routine;
    }

    internal static void StepAll()
    {
        // Those that begin during this pass, or began earlier in this frame, have had their step.
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i] is { Done: false } routine && routine.born != SceneLoop.Frame && !routine.Waits)
                routine.Step();
        running.RemoveAll(static routine => routine.Done);
    }

    internal static void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].owner == owner) running[i].Stop();
    }

    internal void Stop()
    {
        if (Done) return;
        Done = true;
        (steps as IDisposable)?.Dispose();
    }

    bool Waits => steps.Current switch
    {
        Wait wait => wait.KeepWaiting,
        Routine other => !other.Done,
        _ => false,
    };

    void Step()
    {
        var more = false;
        try
        {
            more = steps.MoveNext();
        }
        finally
        {
            if (!more) Done = true;
        }
    }
}

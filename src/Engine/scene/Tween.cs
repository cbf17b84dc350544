namespace Engine;

/// <summary>A value that changes over scaled time. Each has an owner, which can stop its own.</summary>
public sealed class Tween
{
    static readonly List<Tween> running = [];

    readonly object owner;
    readonly float from, to, seconds;
    readonly Action<float> set;
    readonly Ease ease;
    readonly Action done;
    readonly long born = SceneLoop.Frame;
    float time;

    Tween(object owner, float from, float to, float seconds, Action<float> set, Ease ease, Action done)
    {
        this.owner = owner;
        this.from = from;
        this.to = to;
        this.seconds = seconds;
        this.set = set;
        this.ease = ease ?? Eases.OutQuad;
        this.done = done;
        running.Add(this);
    }

    /// <summary>Calls <paramref name="set"/> each frame, from the next one on, with a value between the two, then <paramref name="done"/> once. Fast first and slow at the end, unless another shape is given.</summary>
    public static Tween Value(object owner, float from, float to, float seconds, Action<float> set, Ease ease = null, Action done = null) => new(owner, from, to, seconds, set, ease, done);

    /// <summary>Moves an object's local x. Ends by itself when the object is destroyed.</summary>
    public static Tween MoveX(object owner, SceneObject target, float x, float seconds, Action done = null)
    {
        Tween tween = null;
        return tween = new(owner, target.LocalPosition.X, x, seconds, value =>
        {
            if (target.Destroyed) tween.Stop();
            else target.LocalPosition = target.LocalPosition with { X = value };
        }, null, done);
    }

    public static Tween Delay(object owner, float seconds, Action done) => new(owner, 0, 0, seconds, null, null, done);

    /// <summary>Stops all tweens of this owner; their end callbacks do not run.</summary>
    public static void Stop(object owner)
    {
        foreach (var tween in running)
            if (ReferenceEquals(tween.owner, owner)) tween.Stop();
    }

    public bool Running { get; private set; } = true;

    public void Stop() => Running = false;

    internal static void StepAll(float delta)
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i] is { Running: true } tween && tween.born != SceneLoop.Frame) tween.Step(delta);
        running.RemoveAll(static tween => !tween.Running);
    }

    internal static void Reset() => running.Clear();

    void Step(float delta)
    {
        time += delta;
        var ended = time >= seconds;
        set?.Invoke(ended ? to : from + (to - from) * ease(time / seconds));
        if (!ended || !Running) return;
        Running = false;
        done?.Invoke();
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// Values that change over time, alone or as a sequence. A tween begins with the next frame and runs on scaled time.
/// Changes are fast first and slow at the end, unless another ease is given. Each tween has an owner, which can stop
/// its own.
/// </summary>
public sealed class Tween
{
    /// <summary>One change on the tween's time line. <see cref="Set"/> gets the eased progress, 0 to 1.</summary>
    sealed record Change(float Start, float Seconds, Action<float> Set, Ease Ease)
    {
        public bool Ended { get; set; }
    }

    static readonly List<Tween> running = [];

    readonly object owner;
    readonly List<Change> changes = [];
    readonly long born = SceneLoop.Frame;
    float time;
    float length;
    bool realTime;
    bool thereAndBack;

    Tween(object owner)
    {
        this.owner = owner;
        running.Add(this);
    }

    public bool Running { get; private set; } = true;

    /// <summary>How many tweens are running.</summary>
    public static int Count => running.Count(tween => tween.Running);

    /// <summary>An empty sequence, to be filled at once with Then, With, Wait and Call.</summary>
    public static Tween Sequence(object owner) => new(owner);

    /// <summary>
    /// Calls <paramref name="set"/> each frame with a value between the two, then <paramref name="done"/> once.
    /// </summary>
    public static Tween Value(
        object owner, float from, float to, float seconds, Action<float> set, Ease? ease = null, Action? done = null) =>
        Sequence(owner).Then(from, to, seconds, set, ease).Call(done);

    public static Tween Value(
        object owner, Vector3 from, Vector3 to, float seconds, Action<Vector3> set, Ease? ease = null,
        Action? done = null) =>
        Value(owner, 0, 1, seconds, t => set(Mix(from, to, t)), ease, done);

    public static Tween Value(
        object owner, Color from, Color to, float seconds, Action<Color> set, Ease? ease = null, Action? done = null) =>
        Value(owner, 0, 1, seconds, t => set(Mix(from, to, t)), ease, done);

    /// <summary>Moves an object's local position. Ends by itself when the object is destroyed.</summary>
    public static Tween Move(
        object owner, SceneObject target, Vector3 to, float seconds, Ease? ease = null, Action? done = null) =>
        Sequence(owner).ThenMove(target, to, seconds, ease).Call(done);

    /// <summary>Moves an object's local x. Ends by itself when the object is destroyed.</summary>
    public static Tween MoveX(object owner, SceneObject target, float x, float seconds, Action? done = null)
    {
        var from = target.LocalPosition.X;
        return Sequence(owner).ThenOn(target, seconds, null, Place).Call(done);

        void Place(float t) => target.LocalPosition = target.LocalPosition with { X = float.Lerp(from, x, t) };
    }

    /// <summary>
    /// Moves an object to a world position in hops of one height. Ends by itself when the object is destroyed.
    /// </summary>
    public static Tween Jump(
        object owner, SceneObject target, Vector3 to, float height, int hops, float seconds, Ease? ease = null,
        Action? done = null)
    {
        var from = target.Position;
        return Sequence(owner).ThenOn(target, seconds, ease, Place).Call(done);

        void Place(float t)
        {
            var hop = t * hops % 1;
            target.Position = Mix(from, to, t) + Vector3.UnitY * (4 * height * hop * (1 - hop));
        }
    }

    public static Tween Delay(object owner, float seconds, Action done) => Sequence(owner).Wait(seconds).Call(done);

    /// <summary>Stops all tweens of this owner; their end callbacks do not run.</summary>
    public static void Stop(object owner)
    {
        foreach (var tween in running)
            if (ReferenceEquals(tween.owner, owner)) tween.Stop();
    }

    /// <summary>Stops the tweens of all owners, as a scene does that ends.</summary>
    public static void StopAll()
    {
        foreach (var tween in running) tween.Stop();
    }

    public void Stop() => Running = false;

    /// <summary>Adds a change that begins when everything before it has ended.</summary>
    public Tween Then(float from, float to, float seconds, Action<float> set, Ease? ease = null) =>
        Add(length, seconds, ease, t => set(float.Lerp(from, to, t)));

    /// <summary>Adds a change that begins together with the one added last.</summary>
    public Tween With(float from, float to, float seconds, Action<float> set, Ease? ease = null) =>
        Add(changes.Count > 0 ? changes[^1].Start : 0, seconds, ease, t => set(float.Lerp(from, to, t)));

    /// <summary>Adds a move of an object's local position, from wherever it stands when its turn comes.</summary>
    public Tween ThenMove(SceneObject target, Vector3 to, float seconds, Ease? ease = null)
    {
        Vector3? from = null;
        return ThenOn(target, seconds, ease, t =>
        {
            from ??= target.LocalPosition;
            target.LocalPosition = Mix(from.Value, to, t);
        });
    }

    /// <summary>Adds a pause.</summary>
    public Tween Wait(float seconds) => Add(length, seconds, null, static _ => { });

    /// <summary>Adds an action that runs once, when everything before it has ended.</summary>
    public Tween Call(Action? action) => action == null ? this : Add(length, 0, null, _ => action());

    /// <summary>Lets it ignore <see cref="Time.Scale"/>: it goes on while a battle is paused.</summary>
    public Tween InRealTime()
    {
        realTime = true;
        return this;
    }

    /// <summary>Lets a single change swing from its start to its end and back, until it is stopped.</summary>
    public Tween ThereAndBack()
    {
        thereAndBack = true;
        return this;
    }

    internal static void StepAll(float scaled, float real)
    {
        for (int i = 0, count = running.Count; i < count; i++)
        {
            var tween = running[i];
            if (tween.Running && tween.born != SceneLoop.Frame) tween.Step(tween.realTime ? real : scaled);
        }
        running.RemoveAll(static tween => !tween.Running);
    }

    internal static void Reset() => running.Clear();

    static Vector3 Mix(Vector3 from, Vector3 to, float t) => from * (1 - t) + to * t;

    static Color Mix(Color from, Color to, float t) => new(
        float.Lerp(from.R, to.R, t), float.Lerp(from.G, to.G, t), float.Lerp(from.B, to.B, t),
        float.Lerp(from.A, to.A, t));

    Tween ThenOn(SceneObject target, float seconds, Ease? ease, Action<float> set) => Add(length, seconds, ease, t =>
    {
        if (target.Destroyed) Stop();
        else set(t);
    });

    Tween Add(float start, float seconds, Ease? ease, Action<float> set)
    {
        changes.Add(new(start, seconds, set, ease ?? Eases.OutQuad));
        length = Math.Max(length, start + seconds);
        return this;
    }

    void Step(float delta)
    {
        time += delta;
        if (thereAndBack)
        {
            Swing(changes[0]);
            return;
        }
        for (var i = 0; i < changes.Count && Running; i++)
        {
            var change = changes[i];
            if (change.Ended || time < change.Start) continue;
            change.Ended = time >= change.Start + change.Seconds;
            // The end callback already sees a tween that has ended.
            if (i == changes.Count - 1 && time >= length) Running = false;
            change.Set(change.Ended ? 1 : change.Ease((time - change.Start) / change.Seconds));
        }
        if (time >= length) Running = false;
    }

    void Swing(Change change)
    {
        time %= 2 * change.Seconds;
        var way = time / change.Seconds;
        change.Set(way < 1 ? change.Ease(way) : 1 - change.Ease(way - 1));
    }
}

namespace Engine;

/// <summary>Shape of a change over time, from 0 to 1.</summary>
public delegate float Ease(float t);

/// <summary>The shapes that the game uses.</summary>
public static class Eases
{
    public static float Linear(float t) => t;

    public static float OutQuad(float t) => t * (2 - t);

    /// <summary>Slow at both ends.</summary>
    public static float InOut(float t) => t * t * (3 - 2 * t);
}

/// <summary>A value that changes over scaled time. Each has an owner, which can stop its own.</summary>
public sealed class Tween
{
    /// <summary>Calls <paramref name="set"/> each frame with a value between the two, then <paramref name="done"/> once.</summary>
    public static Tween Value(object owner, float from, float to, float seconds, Action<float> set, Ease ease = null, Action done = null) => throw new NotImplementedException();

    /// <summary>Moves an object's local x.</summary>
    public static Tween MoveX(object owner, SceneObject target, float x, float seconds, Action done = null) => throw new NotImplementedException();

    public static Tween Delay(object owner, float seconds, Action done) => throw new NotImplementedException();

    /// <summary>Stops all tweens of this owner; their end callbacks do not run.</summary>
    public static void Stop(object owner) => throw new NotImplementedException();

    public bool Running { get; private set; }

    public void Stop() => throw new NotImplementedException();
}

namespace Engine;

/// <summary>What a frame does to the scene, in the order in which <see cref="App.Step"/> calls it.</summary>
internal static class SceneLoop
{
    /// <summary>Start hooks of new components.</summary>
    public static void Start() { }

    /// <summary>Per-frame hooks, in the order in which the components were made.</summary>
    public static void Update() { }

    public static void Tweens() { }

    public static void Routines() { }

    public static void Late() { }

    /// <summary>Figures and particles move on.</summary>
    public static void Animate() { }

    /// <summary>Hands over each camera that takes part, in drawing order.</summary>
    public static void Cameras(Action<Camera> draw) { }

    /// <summary>The renderers that a camera sees, in drawing order; valid until the next call.</summary>
    public static IReadOnlyList<Renderer> Seen(Camera camera) => [];

    /// <summary>Tells all components that the window was left (true) or is back.</summary>
    public static void Pause(bool paused) { }

    /// <summary>Destroyed objects go; a scene that is due takes over.</summary>
    public static void Cleanup() { }

    /// <summary>Destroys everything, also what lives on over scenes.</summary>
    public static void Reset() { }
}

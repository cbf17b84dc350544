using System.Numerics;

namespace Engine;

/// <summary>What a frame does to the scene, in the order in which <see cref="App.Step"/> calls it.</summary>
internal static class SceneLoop
{
    static readonly List<Component> all = [], fresh = [], lost = [];
    static readonly List<SceneObject> doomed = [];
    static readonly List<Camera> cameras = [];
    static readonly List<Renderer> shown = [], seen = [];
    static readonly List<float> distances = [];

    /// <summary>
    /// Counts up at the end of each frame, so that what begins between two frames belongs to the second.
    /// </summary>
    public static long Frame { get; private set; }

    /// <summary>A frame has begun and not yet been cleaned up.</summary>
    public static bool Running { get; private set; }

    public static IReadOnlyList<Component> All => all;

    public static void Enter(Component component)
    {
        all.Add(component);
        fresh.Add(component);
    }

    public static void Doom(Component component) => lost.Add(component);

    public static void Doom(SceneObject root) => doomed.Add(root);

    /// <summary>Start hooks of new components, also of those that a start hook makes.</summary>
    public static void Start()
    {
        Running = true;
        for (var i = 0; i < fresh.Count; i++)
            if (fresh[i].Live) fresh[i].RunStart();
        fresh.RemoveAll(static component => component.Started || component.Ended);
    }

    /// <summary>Per-frame hooks, in the order in which the components were made.</summary>
    public static void Update()
    {
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i] is { Live: true, Started: true } component) component.OnUpdate();
    }

    public static void Tweens() => Tween.StepAll(Time.Delta, Time.UnscaledDelta);

    public static void Routines() => Routine.StepAll();

    public static void Late()
    {
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i] is { Live: true, Started: true } component) component.OnLateUpdate();
    }

    /// <summary>Figures and particles move on, also those whose drawing is switched off.</summary>
    public static void Animate()
    {
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i] is Renderer { Ended: false, Object.Visible: true } renderer) renderer.Animate();
    }

    /// <summary>Hands over each camera that takes part, in drawing order.</summary>
    public static void Cameras(Action<Camera> draw)
    {
        cameras.Clear();
        foreach (var component in all)
            if (component is Camera { Live: true } camera)
            {
                var place = cameras.Count;
                while (place > 0 && IsAfter(cameras[place - 1], camera)) place--;
                cameras.Insert(place, camera);
            }
        shown.Clear();
        Collect(Scenes.Kept);
        Collect(Scenes.Standing);
        foreach (var camera in cameras) draw(camera);
    }

    /// <summary>
    /// The renderers that a camera sees, in drawing order: sorting layer, order, far before near, then as they stand in
    /// the tree. Valid until the next call.
    /// </summary>
    public static IReadOnlyList<Renderer> Seen(Camera camera)
    {
        seen.Clear();
        distances.Clear();
        var eye = camera.Object.Position;
        var forward = Vector3.Transform(Vector3.UnitZ, camera.Object.Rotation);
        foreach (var renderer in shown)
        {
            if ((camera.CullingMask >> renderer.Object.Layer & 1) == 0) continue;
            var distance = Vector3.Dot(renderer.Object.Position - eye, forward);
            var place = seen.Count;
            while (place > 0 && IsInFront(seen[place - 1], distances[place - 1], renderer, distance)) place--;
            seen.Insert(place, renderer);
            distances.Insert(place, distance);
        }
        return seen;
    }

    /// <summary>Tells all components that the window was left (true) or is back.</summary>
    public static void Pause(bool paused)
    {
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i].Live) all[i].OnPause(paused);
    }

    /// <summary>Destroyed objects go; a scene that is due takes over.</summary>
    public static void Cleanup()
    {
        Running = false;
        Bury();
        Scenes.Switch();
        Frame++;
    }

    /// <summary>Destroys everything, also what lives on over scenes.</summary>
    public static void Reset()
    {
        Running = false;
        Scenes.Reset();
        Tween.Reset();
    }

    /// <summary>Runs the destroy hooks of all that is marked, also of what they mark in turn.</summary>
    internal static void Bury()
    {
        if (doomed.Count + lost.Count == 0) return;
        for (int i = 0, j = 0; i < doomed.Count || j < lost.Count;)
            if (i < doomed.Count) doomed[i++].End();
            else
            {
                lost[j].RunDestroy();
                lost[j].Object.Detach(lost[j++]);
            }
        doomed.Clear();
        lost.Clear();
        all.RemoveAll(static component => component.Ended);
        fresh.RemoveAll(static component => component.Ended);
    }

    static void Collect(IReadOnlyList<SceneObject> objects)
    {
        for (var i = 0; i < objects.Count; i++)
        {
            if (!objects[i].Active || objects[i].Gone) continue;
            var components = objects[i].Components;
            for (var j = 0; j < components.Count; j++)
                if (components[j] is Renderer { Live: true } renderer) shown.Add(renderer);
            Collect(objects[i].Children);
        }
    }

    static bool IsAfter(Camera one, Camera other) =>
        one.Depth != other.Depth ? one.Depth > other.Depth : one.Order > other.Order;

    static bool IsInFront(Renderer one, float distance, Renderer other, float otherDistance)
    {
        var layer = one.SortingLayer != "Back";
        var otherLayer = other.SortingLayer != "Back";
        if (layer != otherLayer) return layer;
        return one.SortingOrder != other.SortingOrder
            ? one.SortingOrder > other.SortingOrder
            : distance < otherDistance;
    }
}

namespace Loader;

/// <summary>
/// The road by which screens get their assets. Every load returns its object at once; ask that for Ready, or wait while
/// <see cref="Loading"/>.
/// </summary>
public static class System
{
    /// <summary>A load that fills the object it has handed out.</summary>
    public abstract class Request
    {
        internal bool Ended { get; private set; }

        protected Request()
        {
            requests_.Add(this);
            Loading = true;
        }

        /// <summary>One step, once a frame.</summary>
        public abstract void Update();

        protected void End() => Ended = true;
    }

    /// <summary>In the order of their making.</summary>
    static readonly List<Request> requests_ = [];
    static Qv.Task? task_;

    /// <summary>Some load is pending. False from the frame after the last one has ended.</summary>
    public static bool Loading { get; set; }

    /// <summary>Once the asset manager is active.</summary>
    public static void Init()
    {
        task_ = new(Update, Qv.Priority.USER_LOADER_UPDATE);
        Engine.Scenes.Changed += ChangeScene;
    }

    /// <summary>What is still pending never becomes ready.</summary>
    public static void OnDestroy()
    {
        Engine.Scenes.Changed -= ChangeScene;
        task_?.Clear();
        task_ = null;
        Banner.ChangeScene();
        Prefab.Clear();
        Atlas.ChangeScene();
        IconUtil.Clear();
        requests_.Clear();
        Loading = false;
    }

    public static void Update()
    {
        if (!Loading) return;
        // A load that begins during this pass has its first step in it.
        for (var i = 0; i < requests_.Count; i++) requests_[i].Update();
        requests_.RemoveAll(static request => request.Ended);
        Loading = requests_.Count > 0;
    }

    /// <summary>Pending loads go on: their callers still hold the objects.</summary>
    public static void ChangeScene(string before, string after)
    {
        Atlas.ChangeScene();
        Prefab.Clear();
        Banner.ChangeScene();
        SpinePool.Clear();
        IconUtil.Clear();
    }
}

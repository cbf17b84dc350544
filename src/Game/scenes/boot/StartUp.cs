using Engine;

/// <summary>
/// What has to be done before the player can log in: local save, version check, loads. The first scenes drive it.
/// </summary>
public static partial class StartUp
{
    static InitUserEntry user_entry_;
    static Implement? impl_;
    static Qv.Task? task_;

    public static SaveDataLoad SDLoad { get; private set; }

    public static VersionCheck Version { get; private set; }

    /// <summary>What <see cref="Start"/> began has finished.</summary>
    public static bool Ready { get; private set; }

    /// <summary>Every step is to be done anew.</summary>
    public static void Init()
    {
        if (impl_ != null) End();
        SDLoad = new();
        Version = new();
        user_entry_ = new();
    }

    /// <summary>Does what is left to do, while the current scene stands still.</summary>
    public static void Start()
    {
        Ready = false;
        task_?.Clear();
        impl_ = new();
        task_ = new(Update, Qv.Priority.QV_SCENE_MAIN);
        Qv.SceneManager.SetActive(false);
    }

    static void Update()
    {
        Device.StayAwake();
        impl_!.Update();
        if (impl_.Active) return;
        End();
        Ready = true;
    }

    static void End()
    {
        impl_ = null;
        task_!.Clear();
        Qv.SceneManager.SetActive(true);
    }

    /// <summary>A piece of work that is moved on once a frame until it is over.</summary>
    public abstract class Step
    {
        public bool Active { get; protected set; } = true;

        public abstract void Update();
    }

    /// <summary>All steps one after the other; those that are over pass in a frame.</summary>
    sealed class Implement : Step
    {
        readonly Queue<Step> steps_ = new([SDLoad, Version, user_entry_]);

        public override void Update()
        {
            if (!steps_.TryPeek(out var step))
            {
                Active = false;
                return;
            }
            if (step.Active) step.Update();
            if (!step.Active) steps_.Dequeue();
        }
    }
}

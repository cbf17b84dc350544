namespace Qv;

/// <summary>The frame driver: turns time into whole frames and runs everything else of the game once a step.</summary>
public sealed class Sys : Engine.Component
{
    public const string PlatformName = "Android";

    const float Frame = 1f / Define.FRAME_RATE, HalfFrame = Frame / 2;

    /// <summary>Scaled seconds that make no whole frame yet.</summary>
    float time_;

    /// <summary>Stepped routines of the framework run on it.</summary>
    public static Sys Instance { get; private set; }

    /// <summary>The persistent root object; null after its end.</summary>
    public static new Engine.SceneObject? Object { get; private set; }

    /// <summary>Frames since the last step in game time, which can be paused or sped up.</summary>
    public static int DeltaFrame { get; private set; }

    /// <summary>Frames since the last step in real time.</summary>
    public static int UnscaledDeltaFrame { get; private set; }

    /// <summary>Adds the driver to the persistent root object, before anything else is set up.</summary>
    public static void Create(Engine.SceneObject root)
    {
        Engine.App.TargetFrameRate = Define.FRAME_RATE;
        BinaryReader.LoadResource = Engine.Resources.Load<byte[]>;
        root.Add<Sys>();
    }

    protected override void OnCreate()
    {
        Instance = this;
        Object = base.Object;
        // An earlier run in this process may have left tasks behind.
        Task.ClearAll();
        Touch.Init();
        Graphic.Init();
        Fade.Init();
        Offscreen.Init();
        SceneManager.Init();
        Sound.Init();
    }

    protected override void OnUpdate()
    {
        CountFrames();
        Touch.Update();
        Graphic.Update();
        Task.Update();
        Offscreen.Update();
        Graphic.UpdateAfter();
        Sound.Update();
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Object = null;
    }

    void CountFrames()
    {
        UnscaledDeltaFrame = Rounded(Engine.Time.UnscaledDelta);
        if (Engine.Time.Scale == 1)
        {
            DeltaFrame = Rounded(Engine.Time.Delta);
            return;
        }
        time_ += Engine.Time.Delta;
        DeltaFrame = (int)(time_ / Frame);
        time_ -= DeltaFrame * Frame;
    }

    static int Rounded(float seconds) => (int)((seconds + HalfFrame) * Define.FRAME_RATE);
}

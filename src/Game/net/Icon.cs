using Engine;
using Qv;

namespace Network;

/// <summary>The sign that a request is on its way; while it shows it can hold back touches.</summary>
public static class Icon
{
    /// <summary>Seconds for which it stays after the reply.</summary>
    const float Rest = 0.2f;

    static Atlas? atlas_;
    static AePlayer ae_;
    static bool disp_, touch_ = true;
    static float time_;

    /// <summary>A request is on its way.</summary>
    public static bool Active { get; set; }

    /// <summary>Whether the player can touch the game while the sign shows.</summary>
    public static bool Touch
    {
        get => touch_;
        set
        {
            touch_ = value;
            if (value) Qv.Touch.Enable = true;
        }
    }

    public static void Init()
    {
        Active = disp_ = false;
        atlas_ = Loader.PkgAtlas.Load(Id.PkgAtlas.Connection);
        ae_ = Loader.PkgAePlayer.Load(Id.PkgAe.Connection, atlas_);
        ae_.UnscaleTime = true;
        ae_.Play();
    }

    public static void OnDestroy()
    {
        ae_?.Delete();
        atlas_?.Delete();
        ae_ = null!;
        atlas_ = null;
    }

    /// <summary>Each frame, before the request takes its step.</summary>
    public static void Update()
    {
        if (Active)
        {
            disp_ = true;
            time_ = Rest;
            if (!touch_) Qv.Touch.Enable = false;
        }
        if (!disp_) return;
        Graphic.SetLayer(Layer.FRONT);
        ae_.Disp();
        Graphic.SetLayer(Layer.MAIN);

        // Real time: a paused battle must get its touches back too.
        time_ -= Time.UnscaledDelta;
        if (time_ >= 0) return;
        disp_ = false;
        if (!touch_) Qv.Touch.Enable = true;
    }
}

using Engine;
using QvUtil;
using Touch = Qv.Touch;

/// <summary>Shows a small effect where the screen is touched, above everything, even while input is off.</summary>
public sealed class TouchEffect : Component
{
    /// <summary>The most effects shown at once.</summary>
    const int SIZE = 4;

    const float RIPPLE_SIZE = 250;

    static readonly Qv.AePlayer[] ae_ = new Qv.AePlayer[SIZE];
    static readonly SceneObject[] ripple_ = new SceneObject[SIZE];
    static TouchEffect? instance_;
    static Qv.Task? task_;
    static Camera? ripple_camera_;
    static int index_;

    public static bool RippleOn { get; private set; }

    public static void Create()
    {
        RippleOn = true;
        index_ = 0;
        instance_ = Qv.EngineEx.Create<TouchEffect>();
        instance_.Object.KeepOverScenes();
        var atlas = Loader.PkgAtlas.Load(Id.PkgAtlas.TouchEffect);
        foreach (ref var ae in ae_.AsSpan()) ae = Loader.PkgAePlayer.Load(Id.PkgAe.TouchEffect, atlas);
        task_ = new(Disp, Qv.Priority.USER_TAP_EFFECT);
    }

    /// <summary>Makes the ripples with their camera, after each start of the game.</summary>
    public static void CreateRippleEffect()
    {
        DeleteRipples();
        var holder = Make(Id.PkgPrefab.RippleCamera);
        ripple_camera_ = holder.GetInChildren<Camera>()!;
        ripple_camera_.CullingMask = 1u << (int)Qv.Layer.RIPPLE;
        ripple_camera_.Depth = 100;
        ripple_camera_.Clear = ClearFlags.Nothing;
        ResizeCamera();
        Window.Resized += ResizeCamera;
        foreach (ref var ripple in ripple_.AsSpan())
        {
            ripple = Make(Id.PkgPrefab.ef_Co_Ripple);
            ripple.SetLayerAll(Qv.Layer.RIPPLE);
            ripple.LocalScale = new(RIPPLE_SIZE);
            foreach (var part in ripple.Children)
                if (part.Get<Particles>() is { } particles)
                {
                    particles.Loop = false;
                    particles.Unscaled = true;
                }
            ripple.Active = false;
        }
    }

    public static new void OnDestroy()
    {
        task_?.Clear();
        task_ = null;
        ae_.SafeDelete();
        DeleteRipples();
        if (instance_ is { Destroyed: false }) instance_.Object.Destroy();
        instance_ = null;
    }

    protected override void OnUpdate()
    {
        if (Touch.Landed(0)) Play(Touch.X(0), Touch.Y(0));
    }

    static void Play(float x, float y)
    {
        var ae = ae_[index_];
        ae.X = x;
        ae.Y = y;
        ae.Loop = false;
        ae.UnscaleTime = true;
        ae.Play();
        if (RippleOn && ripple_[index_] is { } ripple)
        {
            ripple.LocalPosition = new(x, y, 0);
            // Its particles begin anew when they are switched on.
            ripple.Active = false;
            ripple.Active = true;
        }
        index_ = (index_ + 1) % SIZE;
    }

    static void Disp()
    {
        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        foreach (var ae in ae_) ae.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    static SceneObject Make(Id.PkgPrefab id)
    {
        var made = Qvam.Loader.Load(id)!.Create();
        made.KeepOverScenes();
        return made;
    }

    static void DeleteRipples()
    {
        Window.Resized -= ResizeCamera;
        Qv.EngineEx.Delete(ripple_camera_?.Object);
        ripple_camera_ = null;
        foreach (ref var ripple in ripple_.AsSpan())
        {
            Qv.EngineEx.Delete(ripple);
            ripple = null;
        }
    }

    static void ResizeCamera() => ripple_camera_!.Resize();
}

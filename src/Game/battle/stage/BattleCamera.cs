using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The camera that looks at the board, and goes close to a unit that starts its skill. A second camera draws the drag
/// line. This object itself is the place to which the first one goes with the next frame.
/// </summary>
public sealed class BattleCamera : Component
{
    const float BoardDepth = 40, LineDepth = 70;
    const float CloseDistance = 1000;

    /// <summary>Seconds of each part of a close-up: going there, staying, coming back.</summary>
    const float FocusSeconds = .3f;

    BattleCore battle_;
    Camera line_cam_;
    Vector3 camera_pos_;

    public Camera Cam { get; private set; }

    /// <summary>Whether there are close-ups at skills.</summary>
    public bool EnableFocus { get; set; }

    public static BattleCamera Create(BattleCore battle)
    {
        var made = Qv.EngineEx.Create<BattleCamera>();
        made.battle_ = battle;
        return made;
    }

    /// <summary>Pauses the battle for a close-up of the unit.</summary>
    public void SetFocus(Unit unit)
    {
        if (!EnableFocus) return;
        battle_.OperateEnable(false, true);
        battle_.Pause(true, false);
        Tween.Stop(this);
        Tween.Sequence(this)
            .ThenMove(Object, unit.SpineTrans.LocalPosition - Vector3.UnitZ * CloseDistance, FocusSeconds)
            .Wait(FocusSeconds)
            .ThenMove(Object, camera_pos_, FocusSeconds)
            .Call(battle_.EndCloseUp)
            .InRealTime();
    }

    /// <summary>
    /// Before the screen is drawn: gauges and numbers are placed through the camera, and must find it where the board
    /// will be seen from.
    /// </summary>
    public void Apply() => Cam.Object.LocalPosition = Object.LocalPosition;

    protected override void OnCreate()
    {
        Cam = AddCamera(new("BoardCamera"), BoardDepth, Qv.Layer.DEFAULT);
        line_cam_ = AddCamera(new("LineCamera"), LineDepth, Qv.Layer.LINE);
        Resize();
        Object.LocalPosition = camera_pos_ = Cam.Object.LocalPosition;
        Window.Resized += Resize;
    }

    protected override void OnDestroy()
    {
        Window.Resized -= Resize;
        Tween.Stop(this);
    }

    static Camera AddCamera(SceneObject holder, float depth, Qv.Layer layer)
    {
        var camera = holder.Add<Camera>();
        camera.Depth = depth;
        camera.CullingMask = 1u << (int)layer;
        camera.Clear = ClearFlags.Depth;
        return camera;
    }

    void Resize()
    {
        Cam.Resize();
        line_cam_.Resize();
    }
}

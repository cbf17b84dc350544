using Engine;
using QvUtil;

/// <summary>The camera that looks at the board.</summary>
public sealed class BattleCamera : Component
{
    public Camera Cam { get; private set; }

    /// <summary>Close-ups at skills.</summary>
    public bool EnableFocus { get; set; }

    public static BattleCamera Create(BattleCore battle)
    {
        var made = Qv.EngineEx.Create<BattleCamera>();
        made.Cam = made.Object.Add<Camera>();
        made.Cam.Resize();
        made.Cam.Depth = 40;
        made.Cam.CullingMask = 1;
        made.Cam.Clear = ClearFlags.Depth;
        return made;
    }

    /// <summary>A unit starts its skill.</summary>
    public void SetFocus(Unit unit) { }
}

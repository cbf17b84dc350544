using Engine;

namespace QvUtil;

/// <summary>
/// Marks a camera of the toolkit. The game's scenes have none, and screens need not set its depth: a list is drawn by
/// its host, on the host's draw layer. So a list and its scroll bar lie above their host, and below whatever covers the
/// host.
/// </summary>
public sealed class UiCamera : Component
{
    static UiCamera? instance_;

    Camera? camera_;

    /// <summary>Null in a scene without one.</summary>
    public static Camera? Cam => instance_?.camera_;

    /// <summary>Its place among the draw layers; without a camera 0, and writing does nothing.</summary>
    public static float Depth
    {
        get => Cam?.Depth ?? 0;
        set
        {
            if (Cam != null) Cam.Depth = value;
        }
    }

    protected override void OnCreate()
    {
        camera_ = Object.Get<Camera>();
        // At the depth of a layer it stands in front of that layer's figures.
        if (camera_ != null) camera_.Order = 2;
        instance_ ??= this;
    }

    protected override void OnDestroy() => instance_ = null;
}

using Engine;

namespace QvUtil;

/// <summary>Marks the camera of the toolkit, which carries the lists of a scene.</summary>
public sealed class UiCamera : Component
{
    static UiCamera instance;

    Camera camera;

    /// <summary>Null in a scene without one.</summary>
    public static Camera Cam => instance?.camera;

    /// <summary>Dialogs with lists raise it to that of their draw layer, and put it back.</summary>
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
        camera = Object.Get<Camera>();
        // At the depth of a layer it stands in front of that layer's figures.
        if (camera != null) camera.Order = 2;
        instance ??= this;
    }

    protected override void OnDestroy() => instance = null;
}

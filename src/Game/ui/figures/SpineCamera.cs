using Engine;
using QvUtil;

/// <summary>
/// The cameras that show figures between the layers of pictures. One set for each scene, made at its first use.
/// </summary>
public sealed class SpineCamera : Component
{
    /// <summary>Name, depth and layer. At the depth of a layer of pictures the figures stand in front of it.</summary>
    static readonly (string Name, float Depth, Qv.Layer Layer)[] InitTable =
    [
        ("Back", 10, Qv.Layer.BACK_SPINE),
        ("Main", 50, Qv.Layer.MAIN_SPINE),
        ("Main2", 60, Qv.Layer.MAIN2_SPINE),
        ("Main3", 70, Qv.Layer.MAIN3_SPINE),
    ];

    static SpineCamera? instance_;

    readonly Dictionary<Qv.Layer, Camera> cams_ = [];

    public static SpineCamera Instance =>
        instance_ is { Destroyed: false } ? instance_ : instance_ = Qv.EngineEx.Create<SpineCamera>();

    public static SpineCamera Create() => Instance;

    /// <summary>Shows the object, with all below it, on that layer.</summary>
    public void Set(SceneObject gobj, Qv.Layer layer)
    {
        gobj.SetLayerAll(layer);
        Visible(true, layer);
    }

    public void Visible(bool visible, Qv.Layer layer) => Item(layer).Object.Active = visible;

    /// <summary>Only the layers for figures have a camera here.</summary>
    public Camera Item(Qv.Layer layer) => cams_[layer];

    protected override void OnCreate()
    {
        foreach (var (name, depth, layer) in InitTable)
        {
            var camera = new SceneObject(name, Object) { Active = false }.Add<Camera>();
            camera.Depth = depth;
            camera.Order = 1;
            camera.Clear = ClearFlags.Depth;
            camera.CullingMask = 1u << (int)layer;
            cams_.Add(layer, camera);
        }
        Resize();
        Window.Resized += Resize;
    }

    protected override void OnDestroy()
    {
        Window.Resized -= Resize;
        if (instance_ == this) instance_ = null;
    }

    void Resize()
    {
        foreach (var camera in cams_.Values) camera.Resize();
    }
}

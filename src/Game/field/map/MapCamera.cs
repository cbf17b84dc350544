using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The camera of the back layer as it moves over the field map: panned, zoomed, or gliding to a region.
/// It keeps its own position, so that another screen can have the camera in between.
/// </summary>
public sealed class MapCamera
{
    public const float FOCUS_TIME = .5f;

    /// <summary>How far it may pull back from its usual distance.</summary>
    public const float ZOOM_MAX = 6000;

    public static readonly Vector2 MAP_SIZE = new(7680, 4320);

    /// <summary>Where a focused region lies on the screen: left of the list.</summary>
    public static readonly Vector2 RIGHT_POS = new(-580, 0);

    readonly Camera camera_ = Qv.Graphic.GetLayer(Qv.Layer.BACK).Camera;
    readonly Vector3 default_pos_;
    Vector3 pos_;
    bool released_;

    public MapCamera() => pos_ = default_pos_ = camera_.Object.LocalPosition;

    /// <summary>Setting it ends a glide, and keeps the view on the map.</summary>
    public Vector3 Position
    {
        get => pos_;
        set
        {
            Tween.Stop(this);
            var z = Math.Clamp(value.Z, default_pos_.Z - ZOOM_MAX, default_pos_.Z);
            var view = new Vector2(Qv.Define.DISP_W, Qv.Define.DISP_H) * (z / default_pos_.Z);
            var room = (MAP_SIZE - view) / 2;
            Put(new(Vector2.Clamp(new(value.X, value.Y), -room, room), z));
        }
    }

    /// <summary>Units of the map in a unit of the screen.</summary>
    public float Shrink => pos_.Z / default_pos_.Z;

    /// <summary>Where the layer has to show the map: while the camera is released, where it was seen last.</summary>
    public (Vector2 Centre, Vector2 Size) Map =>
        released_ ? (new Vector2(-pos_.X, -pos_.Y) / Shrink, MAP_SIZE / Shrink) : (default, MAP_SIZE);

    /// <summary>Glides to the usual distance, with the point at <see cref="RIGHT_POS"/>.</summary>
    public void Focus(Vector2 point) => Glide(new(point - RIGHT_POS, default_pos_.Z));

    /// <summary>Glides up to where all regions are seen, and none lies under the buttons in the corners.</summary>
    public void Rise() => Glide(default_pos_ with { Z = default_pos_.Z - ZOOM_MAX });

    /// <summary>Where a point of the map is seen, in virtual units.</summary>
    public Vector2 ToScreen(Vector2 point) => camera_.WorldToScreen(new(point, 0)).ScreenToQvPos();

    /// <summary>Once a frame while the map shows.</summary>
    public void Apply()
    {
        released_ = false;
        camera_.Object.LocalPosition = pos_;
    }

    /// <summary>Gives the layer's camera back to other screens; <see cref="Apply"/> takes it again.</summary>
    public void Release()
    {
        Tween.Stop(this);
        released_ = true;
        camera_.Object.LocalPosition = default_pos_;
    }

    void Glide(Vector3 to)
    {
        Tween.Stop(this);
        Tween.Value(this, pos_, to, FOCUS_TIME, Put, Eases.InOutQuad);
    }

    void Put(Vector3 position)
    {
        pos_ = position;
        Apply();
    }
}

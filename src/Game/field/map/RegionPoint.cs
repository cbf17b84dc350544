using System.Numerics;
using Layers = AeId.FieldRegionIcon;
using Plates = AeId.FieldRegionPlate;

/// <summary>The icon of one open region on the map, on its pin and plate.</summary>
public sealed class RegionPoint(Qv.AePlayer plate, Qv.AePlayer icon)
{
    /// <summary>On a map that has shrunk further the names are written larger.</summary>
    const float MostShrink = 1.7f;

    /// <summary>Seconds.</summary>
    const float FadeTime = .2f;

    AlphaFade fade_;
    float alpha_;
    bool seen_;

    /// <summary>The region shown; -1 for none.</summary>
    public int RegionId { get; private set; } = -1;

    public Vector2 Pos => new(icon.X, icon.Y);

    public void Show(MasterRegion.Items region)
    {
        RegionId = region.id;
        foreach (var ae in (ReadOnlySpan<Qv.AePlayer>)[plate, icon])
        {
            (ae.X, ae.Y) = (region.map_x, region.map_y);
            ae.Play();
            // Neighbours sway out of step.
            ae.Frame = region.id * 37 % ae.GetMarkerData(Layers.Loop).EndFrame;
        }
        icon[Layers.RegionNameText].String = icon[Layers.FarNameText].String = region.name;
        IconUtil.IconTaskSet(icon[Layers.RegionIconPos], ResourcePath.FieldAreaIcon(region.id));
    }

    public void Hide()
    {
        RegionId = -1;
        plate.Stop();
        icon.Stop();
    }

    /// <summary>
    /// The box keeps its size on the screen at every zoom, so far icons are as easy to hit as near ones.
    /// </summary>
    public bool Tap(MapCamera camera)
    {
        if (RegionId < 0 || !Qv.Touch.End(0)) return false;
        var place = camera.ToScreen(Pos);
        var box = icon[Layers.RegionTapPos];
        return Qv.Touch.CheckTap(place.X, place.Y, box.W, box.H, 0, this);
    }

    /// <summary>It comes and goes with a fade.</summary>
    public void Disp(MapCamera camera, bool seen)
    {
        if (seen_ != seen) fade_ = new(seen ? 1 : 0, FadeTime);
        seen_ = seen;
        plate.Alpha = icon.Alpha = alpha_ = fade_.Step(alpha_);
        if (alpha_ <= 0) return;
        var near = camera.Shrink <= MostShrink;
        plate[Plates.Plate].Visible = icon[Layers.RegionNameText].Visible = near;
        plate[Plates.FarPlate].Visible = icon[Layers.FarNameText].Visible = !near;
        plate.Disp();
        icon.Disp();
    }
}

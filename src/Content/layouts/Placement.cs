using System.Numerics;
using Formats;

namespace Content.Layouts;

/// <summary>Where a layer lies at rest; together with a pose it gives the numbers of a key.</summary>
public struct Placement
{
    /// <summary>What a particle layer sends out.</summary>
    public struct Grain
    {
        public float Every, Life, Speed, Fall, First, Last, Spread;
        public Vector3 Area;
        public uint EndColor;
    }

    /// <summary>The point about which the layer is scaled, and the layer's middle from there.</summary>
    public Vector3 Origin, Point;
    public float Width, Height, Pivot;

    /// <summary>Degrees: counter-clockwise, top edge away from the viewer, right edge away from the viewer.</summary>
    public float Turn, Tilt, Yaw;
    public uint Color;
    public Grain Dust;

    public readonly AnimationKey Key(AnimationLayerKind kind, Pose pose)
    {
        var key = new AnimationKey { Color = Color & 0xffffff00 | (uint)MathF.Round((Color & 255) * pose.Alpha) };
        var centre = Origin + Point * pose.Scale + new Vector3(pose.X, pose.Y, 0);
        var (width, height) = (pose.Scale * pose.Width, pose.Scale * pose.Height);
        switch (kind)
        {
            case AnimationLayerKind.Text:
                (key.XX, key.XY, key.XZ, key.XW, key.YX) = (centre.X, centre.Y, width, height, Pivot);
                key.Color2 = (uint)(short)MathF.Round(-(Turn + pose.Turn) * 65536 / 360);
                break;
            case AnimationLayerKind.Particle:
                (key.XX, key.XY, key.XZ, key.XW) = (Dust.Every, 1 / Dust.Life, centre.X, centre.Y);
                (key.YX, key.YY, key.YZ, key.YW) = (Dust.Area.X * width, Dust.Area.Y * height, Dust.Speed, Dust.Fall);
                (key.WX, key.WY, key.WZ, key.Color2) = (Dust.First * pose.Scale, (Dust.Last - Dust.First) * pose.Scale, Dust.Spread, Dust.EndColor);
                break;
            case AnimationLayerKind.Particle3d:
                (key.XX, key.XY, key.XZ, key.XW, key.YX) = (Dust.Every, 1 / Dust.Life, centre.X, centre.Y, centre.Z);
                (key.YY, key.YZ, key.YW) = (Dust.Area.X * width, Dust.Area.Y * height, Dust.Area.Z * pose.Scale);
                (key.WX, key.WY, key.WZ, key.WW) = (Dust.Speed, Dust.First * pose.Scale, (Dust.Last - Dust.First) * pose.Scale, Dust.Spread);
                key.Color2 = Dust.EndColor;
                break;
            case AnimationLayerKind.Text3d:
                // A text has no box: its axes are of length 1, and it hangs on its point.
                var (right, up) = Axes(width, height, pose.Turn);
                (key.XX, key.XY, key.XZ, key.XW) = (right.X, right.Y, right.Z, Pivot);
                (key.YX, key.YY, key.YZ) = (up.X, up.Y, up.Z);
                (key.WX, key.WY, key.WZ) = (centre.X, centre.Y, centre.Z);
                break;
            default:
                var (x, y) = Axes(Width * width, Height * height, pose.Turn);
                var corner = centre - (x + y) / 2;
                (key.XX, key.XY, key.XZ) = (x.X, x.Y, x.Z);
                (key.YX, key.YY, key.YZ) = (y.X, y.Y, y.Z);
                (key.WX, key.WY, key.WZ) = (corner.X, corner.Y, corner.Z);
                break;
        }
        return key;
    }

    readonly (Vector3 X, Vector3 Y) Axes(float width, float height, float turn)
    {
        var (sin, cos) = MathF.SinCos((Turn + turn) * MathF.PI / 180);
        return (Lean(new(width * cos, width * sin, 0)), Lean(new(0 - height * sin, height * cos, 0)));
    }

    readonly Vector3 Lean(Vector3 v)
    {
        if (Tilt == 0 && Yaw == 0) return v;
        var (sin, cos) = MathF.SinCos(Tilt * MathF.PI / 180);
        v = new(v.X, v.Y * cos, v.Y * sin);
        (sin, cos) = MathF.SinCos(Yaw * MathF.PI / 180);
        return new(v.X * cos - v.Z * sin, v.Y, v.X * sin + v.Z * cos);
    }
}

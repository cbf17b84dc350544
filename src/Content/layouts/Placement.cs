/*
 * Combines a layer's resting place with a pose into one key. Key works out alpha, centre and scale
 * for all kinds, then lays the numbers into fields whose meaning depends on the kind. Kinds with a
 * box and spatial texts get their directions from Axes, which turns them in the plane and then has
 * Lean tip them into depth. LayerBuilder fills the struct once, and Key leaves it unchanged, so
 * the same placement serves every frame.
 */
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
    /// <summary>
    /// Width and Height stay 0 for texts and dust, whose keys do not use them.
    /// </summary>
    public float Width, Height, Pivot;

    /// <summary>Degrees: counter-clockwise, top edge away from the viewer, right edge away from the viewer.</summary>
    public float Turn, Tilt, Yaw;
    public uint Color;
    public Grain Dust;

    public readonly AnimationKey Key(AnimationLayerKind kind, Pose pose)
    {
        // The pose scales the alpha byte and leaves the colour: 0xff000080 at alpha 0.5 becomes
        // 0xff000040.
        var key = new AnimationKey { Color = Color & 0xffffff00 | (uint)MathF.Round((Color & 255) * pose.Alpha) };
        // Scale acts on the way from the origin, not on the pose's shift: origin 100, point 20,
        // scale 2 and shift 5 give 145.
        var centre = Origin + Point * pose.Scale + new Vector3(pose.X, pose.Y, 0);
        var (width, height) = (pose.Scale * pose.Width, pose.Scale * pose.Height);
        switch (kind)
        {
            case AnimationLayerKind.Text:
                key.XX = centre.X;
                key.XY = centre.Y;
                key.XZ = width;
                key.XW = height;
                key.YX = Pivot;
                // Degrees become 65536ths of a full turn with the sign reversed: 90 gives -16384,
                // kept as 0xffffc000.
                key.Color2 = (uint)(short)MathF.Round(-(Turn + pose.Turn) * 65536 / 360);
                break;
            case AnimationLayerKind.Particle:
                key.XX = Dust.Every;
                // The share of its life that a grain uses up per frame; LayerBuilder sees to it
                // that Life is at least 1.
                key.XY = 1 / Dust.Life;
                key.XZ = centre.X;
                key.XW = centre.Y;
                key.YX = Dust.Area.X * width;
                key.YY = Dust.Area.Y * height;
                key.YZ = Dust.Speed;
                key.YW = Dust.Fall;
                key.WX = Dust.First * pose.Scale;
                // The change is stored, not the end: 8 to 2 gives 8 and -6.
                key.WY = (Dust.Last - Dust.First) * pose.Scale;
                key.WZ = Dust.Spread;
                key.Color2 = Dust.EndColor;
                break;
            case AnimationLayerKind.Particle3d:
                key.XX = Dust.Every;
                key.XY = 1 / Dust.Life;
                key.XZ = centre.X;
                key.XW = centre.Y;
                key.YX = centre.Z;
                key.YY = Dust.Area.X * width;
                key.YZ = Dust.Area.Y * height;
                // A pose has no stretch of its own for depth, so the scale alone applies.
                key.YW = Dust.Area.Z * pose.Scale;
                key.WX = Dust.Speed;
                key.WY = Dust.First * pose.Scale;
                key.WZ = (Dust.Last - Dust.First) * pose.Scale;
                key.WW = Dust.Spread;
                key.Color2 = Dust.EndColor;
                break;
            case AnimationLayerKind.Text3d:
                // A text has no box: its axes are of length 1, and it hangs on its point.
                var (right, up) = Axes(width, height, pose.Turn);
                key.XX = right.X;
                key.XY = right.Y;
                key.XZ = right.Z;
                key.XW = Pivot;
                key.YX = up.X;
                key.YY = up.Y;
                key.YZ = up.Z;
                key.WX = centre.X;
                key.WY = centre.Y;
                key.WZ = centre.Z;
                break;
            default:
                var (x, y) = Axes(Width * width, Height * height, pose.Turn);
                // The key holds a corner and two edges. An unturned box of 40 x 20 about (100, 50)
                // has its corner at (80, 40).
                var corner = centre - (x + y) / 2;
                key.XX = x.X;
                key.XY = x.Y;
                key.XZ = x.Z;
                key.YX = y.X;
                key.YY = y.Y;
                key.YZ = y.Z;
                key.WX = corner.X;
                key.WY = corner.Y;
                key.WZ = corner.Z;
                break;
        }
        return key;
    }

    readonly (Vector3 X, Vector3 Y) Axes(float width, float height, float turn)
    {
        var (sin, cos) = MathF.SinCos((Turn + turn) * MathF.PI / 180);
        // The second axis is the first turned by a further 90 degrees. Without a turn, 0 - height
        // * sin gives plain 0, where a minus sign in front would give -0, which has other bits.
        return (Lean(new(width * cos, width * sin, 0)), Lean(new(0 - height * sin, height * cos, 0)));
    }

    /// <summary>
    /// Tilt comes before yaw, and the order matters. The vector must have z 0, as from Axes, since
    /// the tilt does not read it. At a tilt of 90 an upward edge points straight away from the
    /// viewer.
    /// </summary>
    readonly Vector3 Lean(Vector3 v)
    {
        if (Tilt == 0 && Yaw == 0) return v;
        var (sin, cos) = MathF.SinCos(Tilt * MathF.PI / 180);
        v = new(v.X, v.Y * cos, v.Y * sin);
        (sin, cos) = MathF.SinCos(Yaw * MathF.PI / 180);
        return new(v.X * cos - v.Z * sin, v.Y, v.X * sin + v.Z * cos);
    }
}

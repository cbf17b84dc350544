using System.Numerics;

namespace Engine;

/// <summary>Shows a line through points, as wide as asked, facing the camera.</summary>
public sealed class LineRenderer : Renderer
{
    /// <summary>A sharp bend is cut off at this many times the width.</summary>
    const float LongestCorner = 3;

    /// <summary>The line's points, relative to the object.</summary>
    public Vector3[] Points = [];

    public float Width = 1;
    public Color Start = Color.White, End = Color.White;

    protected internal override void Render(Camera camera)
    {
        if (Points.Length < 2 || Drawn == null) return;
        Graphics.SetPass(Drawn, 0);
        var quads = Graphics.Quads(Points.Length - 1);
        var world = Object.World;
        for (var i = 0; i < Points.Length; i++)
        {
            var place = Vector3.Transform(Points[i], world);
            var before = i == 0 ? Vector3.Zero : Direction(place - Vector3.Transform(Points[i - 1], world));
            var after = i == Points.Length - 1
                ? Vector3.Zero
                : Direction(Vector3.Transform(Points[i + 1], world) - place);
            var side = Side(
                before,
                after,
                camera.Orthographic
                    ? Vector3.Transform(Vector3.UnitZ, camera.Object.Rotation)
                    : place - camera.Object.Position);
            var along = (float)i / (Points.Length - 1);
            var color = new Color(Mix(Start.R, End.R, along), Mix(Start.G, End.G, along), Mix(Start.B, End.B, along),
                Mix(Start.A, End.A, along)).Packed;
            var u = along + Drawn.Shift;
            Vector3 low = place - side, high = place + side;
            if (i > 0)
            {
                quads[i * 4 - 3].Set(low.X, low.Y, low.Z, u, 0, color);
                quads[i * 4 - 2].Set(high.X, high.Y, high.Z, u, 1, color);
            }

            if (i == Points.Length - 1) break;
            quads[i * 4].Set(low.X, low.Y, low.Z, u, 0, color);
            quads[i * 4 + 3].Set(high.X, high.Y, high.Z, u, 1, color);
        }
    }

    /// <summary>
    /// Returns the vector from the middle of the line to its edge, at right angles to the line and the view. It is
    /// longer where two pieces meet at an angle.
    /// </summary>
    Vector3 Side(Vector3 before, Vector3 after, Vector3 view)
    {
        var one = before == Vector3.Zero ? after : before;
        var other = after == Vector3.Zero ? before : after;
        var across = Across(view, one) + Across(view, other);
        if (across.LengthSquared() < 1e-6f) across = Across(view, one);
        across = Vector3.Normalize(across);
        return across * (Width / 2
            * Math.Min(LongestCorner, 1 / Math.Max(.01f, Vector3.Dot(across, Across(view, one)))));
    }

    static Vector3 Across(Vector3 view, Vector3 along) =>
        Direction(Vector3.Cross(view, along)) is var across && across != Vector3.Zero ? across : Vector3.UnitY;

    /// <summary>The direction is zero for points that lie on each other.</summary>
    static Vector3 Direction(Vector3 way) => way.LengthSquared() > 1e-12f ? Vector3.Normalize(way) : Vector3.Zero;

    static float Mix(float from, float to, float part) => from + (to - from) * part;
}

using System.Numerics;

namespace Engine;

/// <summary>
/// A quad of one colour that lies upright and flat on the screen, so that any rectangle can be cut out of it.
/// </summary>
internal readonly struct ScreenQuad
{
    /// <summary>How many pixels a corner may be off its expected place.</summary>
    const float Tolerance = .01f;

    readonly Vertex origin;

    /// <summary>
    /// The pixel of the first corner, and how the texture coordinates change with each pixel to the right and upwards.
    /// </summary>
    readonly Vector2 start, uvByX, uvByY;
    readonly Vector3 placeByX, placeByY;

    ScreenQuad(in Vertex origin, in Vertex beside, in Vertex above, Vector2 start, Vector2 end)
    {
        this.origin = origin;
        this.start = start;
        var size = end - start;
        placeByX = (Place(beside) - Place(origin)) / size.X;
        placeByY = (Place(above) - Place(origin)) / size.Y;
        uvByX = (Uv(beside) - Uv(origin)) / size.X;
        uvByY = (Uv(above) - Uv(origin)) / size.Y;
        Low = Vector2.Min(start, end);
        High = Vector2.Max(start, end);
    }

    /// <summary>The lower left and the upper right corner in pixels.</summary>
    public Vector2 Low { get; }

    public Vector2 High { get; }

    /// <summary>Returns false for a quad that is turned, tilted, shaded or distorted.</summary>
    public static bool TryMake(ReadOnlySpan<Vertex> corners, in Matrix4x4 viewProjection, out ScreenQuad quad)
    {
        quad = default;
        Span<Vector3> seen = stackalloc Vector3[4];
        for (var i = 0; i < 4; i++)
        {
            seen[i] = CellGrid.ToPixels(corners[i], viewProjection);
            if (corners[i].Color != corners[0].Color || seen[i].Z <= 0 || MathF.Abs(seen[i].Z / seen[0].Z - 1) > 1e-6f)
                return false;
        }

        var (beside, above) = Near(seen[1].Y, seen[0].Y) ? (1, 3) : (3, 1);
        var upright = Near(seen[beside].Y, seen[0].Y) && Near(seen[beside].X, seen[2].X)
            && Near(seen[above].X, seen[0].X) && Near(seen[above].Y, seen[2].Y);
        var bend = Uv(corners[0]) + Uv(corners[2]) - Uv(corners[1]) - Uv(corners[3]);
        var straight = corners[beside].U == corners[0].U || corners[beside].V == corners[0].V;
        if (!upright || !straight || bend.LengthSquared() > 1e-12f) return false;
        if (Near(seen[0].X, seen[2].X) || Near(seen[0].Y, seen[2].Y)) return false;

        quad = new(corners[0], corners[beside], corners[above], seen[0].AsVector2(), seen[2].AsVector2());
        return true;
    }

    /// <summary>Whether it draws every pixel of a rectangle. A pixel is drawn when its middle is inside.</summary>
    public bool Fills(Vector2 low, Vector2 high) =>
        Vector2.LessThanOrEqualAll(Low - new Vector2(.25f), low)
        && Vector2.GreaterThanOrEqualAll(High + new Vector2(.25f), high);

    public Vector2 UvAt(Vector2 pixel) => Uv(origin) + uvByX * (pixel.X - start.X) + uvByY * (pixel.Y - start.Y);

    /// <summary>Writes the corners of its part between two pixels.</summary>
    public void Cut(Vector2 low, Vector2 high, Span<Vertex> corners)
    {
        corners[0] = At(low);
        corners[1] = At(new(high.X, low.Y));
        corners[2] = At(high);
        corners[3] = At(new(low.X, high.Y));
    }

    Vertex At(Vector2 pixel)
    {
        var place = Place(origin) + placeByX * (pixel.X - start.X) + placeByY * (pixel.Y - start.Y);
        var uv = UvAt(pixel);
        return origin with { X = place.X, Y = place.Y, Z = place.Z, U = uv.X, V = uv.Y };
    }

    static bool Near(float one, float other) => MathF.Abs(one - other) < Tolerance;

    static Vector3 Place(in Vertex corner) => new(corner.X, corner.Y, corner.Z);

    static Vector2 Uv(in Vertex corner) => new(corner.U, corner.V);
}

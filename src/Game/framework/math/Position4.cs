namespace Qv;

/// <summary>Four corners in drawing order: lower left, lower right, upper right, upper left.</summary>
public record struct Position4(float X0, float Y0, float X1, float Y1, float X2, float Y2, float X3, float Y3) : IShape
{
    /// <summary>The whole texture.</summary>
    public static readonly Position4 INIT = new(0, 0, 1, 1);

    public Position4(float x, float y, float w, float h) : this(x, y, x + w, y, x + w, y + h, x, y + h) { }

    /// <summary>The part between two shares of the way from the left edge to the right one.</summary>
    public readonly Position4 Strip(float from, float to) => new(
        float.Lerp(X0, X1, from), float.Lerp(Y0, Y1, from), float.Lerp(X0, X1, to), float.Lerp(Y0, Y1, to),
        float.Lerp(X3, X2, to), float.Lerp(Y3, Y2, to), float.Lerp(X3, X2, from), float.Lerp(Y3, Y2, from));

    /// <summary>Whether the point lies inside, whichever way round the corners go.</summary>
    public readonly bool CheckHit(float x, float y)
    {
        // Two triangles that share the diagonal from corner 0 to corner 2; a point on it belongs to both.
        float a = Side(x, y, X0, Y0, X1, Y1), b = Side(x, y, X1, Y1, X2, Y2), diagonal = Side(x, y, X0, Y0, X2, Y2);
        if (a > 0 && b >= 0 && diagonal <= 0 || a < 0 && b <= 0 && diagonal >= 0) return true;
        float c = Side(x, y, X2, Y2, X3, Y3), d = Side(x, y, X3, Y3, X0, Y0);
        return c > 0 && d >= 0 && diagonal >= 0 || c < 0 && d <= 0 && diagonal <= 0;
    }

    /// <summary>On which side of the line from A to B the point lies; 0 on the line.</summary>
    static float Side(float x, float y, float ax, float ay, float bx, float by) =>
        (x - ax) * (y - by) - (y - ay) * (x - bx);
}

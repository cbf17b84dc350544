using System.Numerics;

namespace Engine;

/// <summary>
/// Divides the window into square cells, for deciding which pixels need not be drawn. A set of cells is an array with
/// one number for each row, whose bits are the columns.
/// </summary>
internal static class CellGrid
{
    public const int MostColumns = 64;

    /// <summary>Software drivers shade blocks of 4 x 4 pixels; a cut through one would have it shaded twice.</summary>
    const int Grain = 4;

    /// <summary>
    /// In pixels. Smaller cells would save more pixels, but cost as much again for their many thin pieces.
    /// </summary>
    const int SmallestSide = 32;

    /// <summary>The side of a cell in pixels.</summary>
    public static int Side { get; private set; }

    public static Vector2 WindowSize { get; private set; }

    public static Cells All { get; private set; }

    /// <summary>Fits the grid to the window. Call it before each frame.</summary>
    public static void FitWindow()
    {
        WindowSize = new(Window.Width, Window.Height);
        Side = Math.Max(SmallestSide, (Window.Width + MostColumns * Grain - 1) / (MostColumns * Grain) * Grain);
        All = new(0, 0, (Window.Width + Side - 1) / Side, (Window.Height + Side - 1) / Side);
    }

    /// <summary>The cells that a rectangle of pixels touches.</summary>
    public static Cells Between(Vector2 low, Vector2 high)
    {
        var last = new Vector2(All.Right, All.Top);
        low = Vector2.Clamp(low / Side, default, last);
        high = Vector2.Clamp(high / Side, default, last);
        return new((int)low.X, (int)low.Y, (int)MathF.Ceiling(high.X), (int)MathF.Ceiling(high.Y));
    }

    /// <summary>The cells that a shape of any kind can touch.</summary>
    public static Cells Around(ReadOnlySpan<Vertex> corners, in Matrix4x4 viewProjection)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var corner in corners)
        {
            var seen = ToPixels(corner, viewProjection);
            // A corner behind the camera has no place on the screen.
            if (!(seen.Z > 0) || !float.IsFinite(seen.X + seen.Y)) return All;
            low = Vector2.Min(low, seen.AsVector2());
            high = Vector2.Max(high, seen.AsVector2());
        }
        return Between(low, high);
    }

    /// <summary>Returns a corner's place in pixels; Z is the divisor of the perspective.</summary>
    public static Vector3 ToPixels(in Vertex corner, in Matrix4x4 viewProjection)
    {
        var clip = Vector4.Transform(new Vector3(corner.X, corner.Y, corner.Z), viewProjection);
        return new((clip.X / clip.W + 1) / 2 * WindowSize.X, (clip.Y / clip.W + 1) / 2 * WindowSize.Y, clip.W);
    }
}

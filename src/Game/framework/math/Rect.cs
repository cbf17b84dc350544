using System.Numerics;

namespace Qv;

/// <summary>A rectangle in virtual units: lower left corner and size, y up.</summary>
public record struct Rect(float X, float Y, float W, float H) : IShape
{
    /// <summary>The upper edge lies outside.</summary>
    public readonly bool CheckHit(float x, float y) => X <= x && x <= X + W && Y <= y && y < Y + H;

    public static implicit operator Vector4(Rect rect) => new(rect.X, rect.Y, rect.W, rect.H);

    public static implicit operator Rect(Vector4 rect) => new(rect.X, rect.Y, rect.Z, rect.W);
}

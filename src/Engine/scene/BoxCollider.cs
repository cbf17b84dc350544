using System.Numerics;

namespace Engine;

/// <summary>
/// A box around its object's origin that rays can hit. It turns and scales with the object, and may be flat.
/// </summary>
public sealed class BoxCollider : Component
{
    public Vector3 Size = Vector3.One;

    /// <summary>Whether the ray meets the box within so many world units.</summary>
    public bool Raycast(in Ray ray, float maxDistance)
    {
        if (!Matrix4x4.Invert(Object.World, out var toLocal)) return false;
        var origin = Vector3.Transform(ray.Origin, toLocal);

        // Not normalised again, so that distances along it stay those of the world.
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        var enter = 0f;
        var leave = maxDistance;
        for (var axis = 0; axis < 3; axis++)
        {
            var half = Size[axis] / 2;
            if (direction[axis] == 0)
            {
                if (MathF.Abs(origin[axis]) > half) return false;
                continue;
            }
            var one = (-half - origin[axis]) / direction[axis];
            var other = (half - origin[axis]) / direction[axis];
            enter = MathF.Max(enter, MathF.Min(one, other));
            leave = MathF.Min(leave, MathF.Max(one, other));
        }
        return enter <= leave;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// A place in the toolkit that takes touches; size from <see cref="SceneObject.Size"/>, pivot in the middle.
/// </summary>
public abstract class UiElement : Component
{
    /// <summary>Takes no touches while off.</summary>
    public bool Interactable = true;

    /// <summary>A finger holds it down.</summary>
    public bool Pressed { get; internal set; }

    protected virtual Vector2 TouchSize => Object.Size;

    /// <summary>Not only a ground on which other things are tapped.</summary>
    internal virtual bool Clickable => true;

    /// <summary>Whether a point in device pixels lies on it.</summary>
    public bool Hit(float x, float y)
    {
        var place = ToLocal(x, y);
        return MathF.Abs(place.X) < TouchSize.X / 2 && MathF.Abs(place.Y) < TouchSize.Y / 2;
    }

    /// <summary>A point in device pixels in its own units, from its middle.</summary>
    internal Vector2 ToLocal(float x, float y)
    {
        if (!Matrix4x4.Invert(Object.World, out var inverse)) return new(float.NaN);
        var place = Vector3.Transform(Canvas.ToWorld(Object, x, y), inverse);
        return new(place.X, place.Y);
    }

    /// <summary>Pressed and let go on it, without a drag.</summary>
    internal virtual void Click() { }

    /// <summary>The finger has come down, at a place in its own units.</summary>
    internal virtual void Grip(Vector2 place) { }

    /// <summary>Held at a place in its own units.</summary>
    internal virtual void Hold(Vector2 place) { }
}

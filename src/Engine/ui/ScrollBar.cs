using System.Numerics;

namespace Engine;

/// <summary>Shows and sets the place in a scroll area.</summary>
public sealed class ScrollBar : UiElement
{
    /// <summary>Kept at its place and length within the bar.</summary>
    public SceneObject? Handle;

    public Color BackColor = Color.White, HandleColor = Color.White;

    /// <summary>0 to 1; 1 is the top.</summary>
    public float Value { get; set; } = 1;

    /// <summary>Visible share of the content.</summary>
    public float Share { get; set; } = 1;

    float Room => Object.Size.Y * (1 - Share);

    internal override void Hold(Vector2 place)
    {
        if (Room > 0) Value = Math.Clamp(place.Y / Room + .5f, 0, 1);
    }

    internal void PlaceHandle()
    {
        if (Handle == null) return;
        Handle.Size = new(Object.Size.X, Object.Size.Y * Share);
        Handle.LocalPosition = Handle.LocalPosition with { Y = (Value - .5f) * Room };
    }
}

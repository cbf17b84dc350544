using System.Numerics;

namespace Engine;

/// <summary>Shows and sets the place in a scroll area.</summary>
public sealed class ScrollBar : UiElement
{
    /// <summary>Units beside the narrow bar that still take a touch.</summary>
    const float Margin = 12;

    /// <summary>Where the finger holds the handle, from its middle.</summary>
    float grip;

    /// <summary>Kept at its place and length within the bar.</summary>
    public SceneObject? Handle;

    public Color BackColor = Color.White, HandleColor = Color.White;

    /// <summary>In a long list the handle stays long enough to be found.</summary>
    public float ShortestHandle;

    /// <summary>0 to 1; 1 is the top.</summary>
    public float Value { get; set; } = 1;

    /// <summary>Visible share of the content.</summary>
    public float Share { get; set; } = 1;

    public float HandleLength => MathF.Min(MathF.Max(Object.Size.Y * Share, ShortestHandle), Object.Size.Y);

    float Room => Object.Size.Y - HandleLength;

    float HandlePlace => (Value - .5f) * Room;

    /// <summary>With nothing to scroll there is no bar to touch.</summary>
    protected override Vector2 TouchSize => Room > 0 ? Object.Size + new Vector2(2 * Margin, 0) : default;

    /// <summary>The handle stays under the finger; beside it, its middle jumps there.</summary>
    internal override void Grip(Vector2 place)
    {
        Press.Of(0).Take();
        var beside = place.Y - HandlePlace;
        grip = MathF.Abs(beside) <= HandleLength / 2 ? beside : 0;
        Hold(place);
    }

    internal override void Hold(Vector2 place)
    {
        if (Room > 0) Value = Math.Clamp((place.Y - grip) / Room + .5f, 0, 1);
    }

    internal void PlaceHandle()
    {
        if (Handle == null) return;
        Handle.Size = new(Object.Size.X, HandleLength);
        Handle.LocalPosition = Handle.LocalPosition with { Y = HandlePlace };
    }
}

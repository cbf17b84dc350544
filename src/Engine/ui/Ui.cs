using System.Numerics;

namespace Engine;

/// <summary>Root of toolkit objects: their local units are virtual screen units (1920 x 1080, centre 0 0, y up) through its camera.</summary>
public sealed class Canvas : Component
{
    public Camera Camera;

    /// <summary>Canvases with a higher order get a touch first.</summary>
    public int Order;
}

/// <summary>A place in the toolkit that takes touches; size from <see cref="SceneObject.Size"/>, pivot in the middle.</summary>
public abstract class UiElement : Component
{
    /// <summary>Takes no touches while off.</summary>
    public bool Interactable = true;

    /// <summary>Whether a point in device pixels lies on it.</summary>
    public bool Hit(float x, float y) => throw new NotImplementedException();
}

/// <summary>Content that can be dragged and flung inside a frame, with elastic ends.</summary>
public sealed class ScrollArea : UiElement
{
    public bool Horizontal, Vertical = true;

    /// <summary>Moves inside this object; its size is the length of the list.</summary>
    public SceneObject Content;

    public ScrollBar Bar;

    /// <summary>Called whenever the content has moved; 0 to 1 each, y = 1 is the top.</summary>
    public event Action<Vector2> Changed;

    public Vector2 Normalized { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector2 Velocity { get; set; }

    /// <summary>A finger moves the content now.</summary>
    public bool Dragging { get; private set; }

    public void StopMovement() => Velocity = default;

    void OnChanged(Vector2 value) => Changed?.Invoke(value);
}

/// <summary>Shows and sets the place in a scroll area.</summary>
public sealed class ScrollBar : UiElement
{
    public SceneObject Handle;
    public Color BackColor = Color.White, HandleColor = Color.White;

    /// <summary>0 to 1; 1 is the top.</summary>
    public float Value { get; set; } = 1;

    /// <summary>Visible share of the content.</summary>
    public float Share { get; set; } = 1;
}

public sealed class Button : UiElement
{
    public string Text = "";
    public event Action Clicked;

    internal void Click() => Clicked?.Invoke();
}

public sealed class Toggle : UiElement
{
    public ToggleGroup Group;
    public event Action<bool> Changed;

    public bool On { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    void OnChanged(bool value) => Changed?.Invoke(value);
}

/// <summary>At most one of its toggles is on.</summary>
public sealed class ToggleGroup : Component
{
    public bool AllowNone;
}

/// <summary>Takes typed text, with composition. It draws nothing: whoever opened it shows <see cref="Shown"/>.</summary>
public sealed class TextField : UiElement
{
    public string Text { get; set; } = "";

    /// <summary>The part that the input method still composes, at the caret.</summary>
    public string Composition { get; private set; } = "";

    public int Caret { get; set; }

    /// <summary>Text with composition, dots instead of letters when <see cref="Secret"/>.</summary>
    public string Shown => throw new NotImplementedException();

    public bool MultiLine, Secret;

    /// <summary>0 = any length.</summary>
    public int MaxLength;

    public bool Active { get; private set; }

    public event Action<string> Changed;

    /// <summary>Enter, Escape (the text before editing is back) or a tap elsewhere.</summary>
    public event Action<string> EditEnded;

    public void Activate() => throw new NotImplementedException();

    public void Deactivate() => throw new NotImplementedException();

    void OnEnded() => EditEnded?.Invoke(Text);

    void OnChanged() => Changed?.Invoke(Text);
}

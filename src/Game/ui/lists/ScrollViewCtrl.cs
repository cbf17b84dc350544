using Engine;

namespace QvUtil;

/// <summary>Gives a scroll area its place and the size of what it scrolls.</summary>
public sealed class ScrollViewCtrl : Component
{
    ScrollArea area_;

    /// <summary>The scroll rectangle (first child) and its content (the first child of that).</summary>
    public SceneObject Rect { get; private set; }

    public SceneObject Element { get; private set; }

    public bool ScrollEnable => area_ is { Horizontal: true } or { Vertical: true };

    public void SetArea(float x, float y, float w, float h)
    {
        Object.LocalPosition = new(x, y, Object.LocalPosition.Z);
        Object.Size = new(w, h);
    }

    public void SetElmentSize(float w, float h) => Rect.Size = Element.Size = new(w, h);

    protected override void OnCreate()
    {
        area_ = Object.Get<ScrollArea>()!;
        Rect = Object.Children[0];
        Element = Rect.Children[0];
    }
}

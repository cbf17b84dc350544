using Engine;

namespace QvUtil;

/// <summary>
/// Carries the lists of a scene, which screens find below it by name. Its units are those of the virtual screen,
/// whatever the window's shape.
/// </summary>
public sealed class ScrollViewCanvas : Component
{
    public Canvas Canvas { get; private set; }

    protected override void OnCreate() => Canvas = Object.Get<Canvas>() ?? Object.Add<Canvas>();
}

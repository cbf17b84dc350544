using Engine;

/// <summary>
/// A material slot of a developer's brewing panel. The scene binds its controls before its first frame.
/// </summary>
public sealed class DebugPartsMaterial : Component
{
    public Qv.AeLayer Name, Empty, Consumption;
    public Button ChangeButton;
    public SceneObject IconPos, Enable;

    /// <summary>Stays set until its reader clears it.</summary>
    public bool TapChange { get; set; }

    protected override void OnStart() => ChangeButton.Clicked += () => TapChange |= Qv.Touch.Enable;
}

namespace Engine;

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad : Wait
{
    internal string Name { get; set; } = "";

    public bool Done { get; internal set; }

    public override bool KeepWaiting => !Done;
}

using Engine;

public sealed class DebugPartsIcon : Component
{
    public Qv.AeLayer Name;
    public SceneObject IconPos;
}

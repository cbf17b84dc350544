using Engine;

public sealed class DebugPartsInfoPanel : Component
{
    public Qv.AeLayer Credit, Time, Quality;
}

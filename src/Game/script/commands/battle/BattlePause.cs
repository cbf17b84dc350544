namespace Script;

/// <summary>Does nothing outside a battle.</summary>
public sealed class BattlePause : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => reader.GetInt();
}

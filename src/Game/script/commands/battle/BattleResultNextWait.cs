namespace Script;

/// <summary>Does nothing outside a battle.</summary>
public sealed class BattleResultNextWait : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => reader.GetInt();
}

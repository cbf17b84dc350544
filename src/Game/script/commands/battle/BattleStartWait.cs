namespace Script;

/// <summary>Does nothing outside a battle.</summary>
public sealed class BattleStartWait : CommandBase
{
    public override bool Update(Qv.BinaryReader reader) => true;
}

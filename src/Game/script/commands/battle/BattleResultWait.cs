namespace Script;

/// <summary>Does nothing outside a battle.</summary>
public sealed class BattleResultWait : CommandBase
{
    public override bool Update(Qv.BinaryReader reader) => true;
}

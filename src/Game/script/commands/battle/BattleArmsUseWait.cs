namespace Script;

/// <summary>Does nothing outside a battle.</summary>
public sealed class BattleArmsUseWait : CommandBase
{
    public override bool Update(Qv.BinaryReader reader) => true;
}

namespace Script;

/// <summary>Does nothing outside a battle.</summary>
public sealed class BattleCharaSetWait : CommandBase
{
    public override bool Update(Qv.BinaryReader reader) => true;
}

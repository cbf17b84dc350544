namespace Script;

/// <summary>Waits until the fight runs.</summary>
public sealed class BattleStartWait : BattleCommand
{
    public override bool Update(Qv.BinaryReader reader) => Reached(Battle.TutorialState.Battle);
}

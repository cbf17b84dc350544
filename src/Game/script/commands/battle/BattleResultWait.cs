namespace Script;

/// <summary>Waits until a reward box can be picked. The gate stays closed meanwhile.</summary>
public sealed class BattleResultWait : BattleCommand
{
    public override bool Update(Qv.BinaryReader reader) => Reached(Battle.TutorialState.SelectReward);
}

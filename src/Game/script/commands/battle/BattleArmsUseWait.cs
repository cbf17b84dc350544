namespace Script;

/// <summary>Guides the first use of arms.</summary>
public sealed class BattleArmsUseWait() : GuidedMove(Id.Ae.Tutorial_Battle_SkillUse)
{
    protected override void Freeze(BattleCore battle) => battle.Tutorial_ArmsSet();
}

using Guide = AeId.Tutorial_Battle_SkillUse;

namespace Script;

/// <summary>Guides the first use of arms: they are to be dragged into the row where an enemy stands.</summary>
public sealed class BattleArmsUseWait() : GuidedMove(Id.Ae.Tutorial_Battle_SkillUse)
{
    static readonly int[] rows_ = [Guide.Top, Guide.Middle, Guide.Bottom];

    protected override void Freeze(BattleCore battle) => battle.Tutorial_ArmsSet();

    protected override void Begin(Qv.AePlayer guide, BattleCore battle)
    {
        var cell = battle.EnemyList.Find(static enemy => enemy.CurrentGrid != null)?.CurrentGrid;
        guide.Play(rows_[cell?.IntPos.y ?? 1]);
    }
}

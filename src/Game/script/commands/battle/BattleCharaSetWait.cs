namespace Script;

/// <summary>Guides the first placing of a character.</summary>
public sealed class BattleCharaSetWait() : GuidedMove(Id.Ae.Tutorial_Battle_SakamoriSet)
{
    protected override void Freeze(BattleCore battle) => battle.Tutorial_CharaSet();
}

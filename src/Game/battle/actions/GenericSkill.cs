/// <summary>
/// A passive skill of a unit. It is never one of the unit's actions: <see cref="GenericSkillList.Check"/> fires it.
/// </summary>
public sealed class GenericSkill(int generic_id, int lv, Unit unit) : ActPassive(unit, unit.Battle, generic_id, lv)
{
    /// <summary>The unit that has the skill.</summary>
    public Unit Unit => Actor;

    /// <summary>Rolls the skill's chance anew at each call.</summary>
    public override bool Enable => GameUtil.PercentLottery(SkillMst.cond_opt1);

    public override float CoolTime => Actor.SkillCoolTime;
    public override int Action => 0;
    public override (int x, int y)? OriginPos => Actor.GridPos;

    protected override void Prepare() => ChooseSingleTarget();
}

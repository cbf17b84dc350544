/// <summary>
/// The leader's arms: one strike around a chosen cell, then a cool time. It has no unit and lives for the whole battle.
/// </summary>
public sealed class ActArms(ArmsData arms, BattleCore battle) : ActSkillBase(null, battle)
{
    GridObj? grid_;
    float disp_cool_time_ = arms.CoolTime;

    public MasterArms.Items Mst { get; } = arms.Mst;

    public override (int x, int y)? OriginPos => grid_?.IntPos;
    public override Id.RANGE_TYPE Range => Mst.range_type;
    public override int Action => Mst.action;
    public override float CoolTime => disp_cool_time_;

    /// <summary>Ends after the hit, since there is no animation to wait for.</summary>
    public override bool IsEnd => time_ > HitTime;

    public void Start(GridObj target)
    {
        grid_ = target;
        Start();
        PlayEffectLocate(AtkEffect, AtkSe);
    }

    public override void Apply()
    {
        BuffList.OnArms(battle_);
        base.Apply();
    }

    public override void SetCoolTime()
    {
        disp_cool_time_ = arms.CoolTime * BuffList.ArmsCtReduce;
        base.SetCoolTime();
    }

    /// <summary>Returns the level on which a slot's strength depends.</summary>
    public int ArmsLevel(int no) => no switch
    {
        0 => arms.PowerLv,
        1 => arms.ExtraLv,
        _ => 0,
    };

    /// <summary>The second slot works from the first extra level on.</summary>
    protected override SkillSlot Slot(int no) => no switch
    {
        0 => new(Mst.opt1, Mst.param1, arms.Power, 1, Mst.target),
        1 when arms.ExtraLv > 0 => new(Mst.opt2, Mst.param2, arms.Extra, 1, Mst.target),
        _ => SkillSlot.None,
    };

    protected override UnitForce ForceOf(Id.SKILL_TARGET_TYPE target) => target switch
    {
        Id.SKILL_TARGET_TYPE.ALL => UnitForce.Everyone,
        Id.SKILL_TARGET_TYPE.ALLY => UnitForce.Ally,
        _ => UnitForce.Enemy,
    };

    protected override void Damage(Unit target, int no) => target.ArmsDamage(SkillPower(no), ArmsLevel(no));

    protected override int GetEfValue(Unit target, int no) =>
        GameCalc.ArmsPowerCalc(battle_.LeaderUnit, target, SkillPower(no), ArmsLevel(no));
}

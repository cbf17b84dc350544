using System.Numerics;

/// <summary>
/// The unique skill of a unit. Once its cool time is over, a lottery decides at each choice of an action whether it
/// fires.
/// </summary>
public class ActSkill(Unit unit, BattleCore battle, MasterUniqueSkill.Items skill_data) : ActSkillBase(unit, battle)
{
    /// <summary>Seconds from the start to the swing, which shows only after the camera's close-up.</summary>
    const float SwingDelay = .04f;

    float cool_time_ = unit.SkillCoolTime;
    bool swung_;

    public override (int x, int y)? OriginPos => Actor.GridPos;
    public override Id.RANGE_TYPE Range => skill_data.range_type;
    public override int Action => skill_data.action;
    public override float CoolTime => cool_time_;
    public string SkillName => skill_data.name;

    public override bool Enable
    {
        get
        {
            // An enemy that only passes through an ally's cell goes on walking.
            if (Actor is UnitEnemy { CurrentGrid: null } or UnitEnemy { Block: false, CurrentGrid.Ally: not null })
                return false;
            if (Actor.Buffs.UniqueSkillImmediate && HasTarget) return true;
            return base.Enable && GameUtil.PercentLottery(Actor.UniqueSkillRate) && HasTarget;
        }
    }

    /// <summary>The range in which somebody must be for the skill to start.</summary>
    protected virtual Id.RANGE_TYPE Sight => Range;

    bool HasTarget => Field.TargetExist(Actor, TargetForce(0), Sight, Reverse);

    public static ActSkill Create(Unit unit, BattleCore battle, MasterUniqueSkill.Items row) =>
        MasterData.Range[(int)row.range_type].shoot == 1
            ? new ActSkillShoot(unit, battle, row)
            : new ActSkill(unit, battle, row);

    public override bool BuffCheck()
    {
        Actor.Buffs.OnSkillCheck();
        return !Actor.Buffs.SkillDisable;
    }

    public override void Start()
    {
        base.Start();
        swung_ = false;
        Actor.Skill();

        // A skill plays its effects by time, not when the animation says so.
        Actor.SpineObj.EventFunc = null;

        // In real time, because the close-up pauses the battle.
        var speed = GameCalc.Speed == GameCalc.GameSpeed.Fast ? 2 : 1;
        EffectManager.Play(BattleCore.SkillStartEffect, Actor.SpineTrans, scale_, ignore_timescale: true, speed: speed);
        battle_.Indicater.Skill(Actor);
    }

    public override void Main()
    {
        base.Main();
        if (swung_ || time_ < SwingDelay) return;
        swung_ = true;
        PlaySwing(Actor.SpineObj.EfRoot is [var bone, ..] ? bone : null, Vector3.One);
    }

    public override void SetCoolTime()
    {
        Actor.Buffs.OnSkillCoolTime();
        cool_time_ = Actor.SkillCoolTime * Math.Clamp(1 - Actor.Buffs.UniqueSkillCtReduce, 0, 1);
        base.SetCoolTime();
    }

    protected override SkillSlot Slot(int no) => no switch
    {
        0 => new(skill_data.opt1, skill_data.param1, Actor.SkillPower, Actor.SkillMag1, skill_data.target1),
        1 => new(skill_data.opt2, skill_data.param2, Actor.SkillPower, Actor.SkillMag2, skill_data.target2),
        2 => new(skill_data.opt3, skill_data.param3, Actor.SkillPower, Actor.SkillMag3, skill_data.target3),
        _ => SkillSlot.None,
    };

    protected override void Damage(Unit target, int no) =>
        target.Damage(Actor, SkillPower(no), SkillMag(no), false, false);

    protected override int GetEfValue(Unit target, int no) =>
        GameCalc.SkillPowerCalc(Actor, target, SkillPower(no), SkillMag(no));
}

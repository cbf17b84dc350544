/// <summary>The normal attack: one hit on the nearest opponent in the unit's range.</summary>
public class ActNormal : ActAtkBase
{
    /// <summary>A power that tells <see cref="Unit.Damage"/> that the hit is a normal one and no skill.</summary>
    const int NormalPower = -1;

    readonly Action<string, string> on_event_;

    public ActNormal(Unit unit) : base(unit) => on_event_ = AttackEvent;

    public override bool Enable =>
        base.Enable && Actor.Field.TargetExist(Actor, Actor.TargetForce, Id.RANGE_TYPE.NONE, Reverse);

    public override bool BuffCheck()
    {
        Actor.Buffs.OnAttackCheck();
        return !Actor.Buffs.AttackDisable;
    }

    public override void Start()
    {
        base.Start();
        Actor.Attack();
        Actor.SpineObj.EventFunc = on_event_;

        // An ally first turns to the enemies that it holds.
        if (Actor is UnitAlly { CurrentGrid.BlockEnemy: [var held, ..] })
        {
            target_list_.Clear();
            target_list_.Add(held);
            return;
        }

        Actor.Field.UpdateTarget(Actor, target_list_, Id.RANGE_TYPE.NONE, Reverse);
        SortTargets();
    }

    public override void Apply()
    {
        if (target_list_ is not [{ IsDead: false, IsEnd: false } primary, ..]) return;
        PlaySe(HitSe);
        Hit(primary, whole_atk: false);
        if (Actor.Buffs.WholeAttack) HitOthersInCell(primary);
        if (primary.Buffs.Counter) Actor.Damage(primary, NormalPower, 0, whole_atk: false, counter: true);
    }

    /// <summary>
    /// The animation decides when and where the swing shows. It sends an event with the name of an effect bone.
    /// </summary>
    public void AttackEvent(string name, string text)
    {
        foreach (var bone in Actor.SpineObj.EfRoot)
            if (bone.Name == name) PlaySwing(bone, scale_);
    }

    void HitOthersInCell(Unit primary)
    {
        if (primary.GridPos is not { } cell) return;
        Actor.Field.UpdateTarget(target_list_, Id.RANGE_TYPE.ONE, Actor.TargetForce, cell, Reverse);
        foreach (var other in target_list_)
            if (other != primary) Hit(other, whole_atk: true);
    }

    void Hit(Unit target, bool whole_atk)
    {
        EffectManager.Play(HitEffect, target.SpineTrans, scale_, Reverse);
        target.Damage(Actor, NormalPower, 0, whole_atk, counter: false);
    }
}

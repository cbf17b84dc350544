// What happens to a unit. Each event goes to its passive skills and its cell's card first, then to its buffs.
public abstract partial class Unit
{
    /// <summary>The unit enters the board. Its unique skill begins with its cool time.</summary>
    public virtual void Pop()
    {
        GenSkills.Check(Id.CONDITION_TYPE.POP);
        Buffs.OnPop();
        actions_[SkillSlot]?.SetCoolTime();
    }

    /// <summary>The unit has started an action of any kind.</summary>
    public virtual void Action()
    {
        GenSkills.Check(Id.CONDITION_TYPE.ACTION);
        Buffs.OnAction();
        if (Buffs.SlipDamage > 0) HpReduce(Buffs.SlipDamage);
    }

    /// <summary>The unit begins a normal attack.</summary>
    public virtual void Attack()
    {
        Strike(Id.CONDITION_TYPE.NOMAL_ATTACK);
        Buffs.OnAttack();
    }

    /// <summary>The unit begins its unique skill.</summary>
    public virtual void Skill()
    {
        Battle.BattleCam.SetFocus(this);
        Strike(Id.CONDITION_TYPE.SKILL);
        Buffs.OnSkill();
    }

    /// <summary>The unit begins a step.</summary>
    public void Move()
    {
        Buffs.OnMove();
        if (!SpineObj.CheckAnimation(WalkAnimation)) SpineObj.SetAnimation(WalkAnimation, true);
    }

    /// <summary>The unit is being hit, whether the hit will land or not.</summary>
    public virtual void Damaged() => GenSkills.Check(Id.CONDITION_TYPE.DAMAGED);

    /// <summary>The unit has lost hit points.</summary>
    public virtual void PostDamage() { }

    /// <summary>The player uses the leader's arms.</summary>
    public virtual void UseArms() => GenSkills.Check(Id.CONDITION_TYPE.ARMS);

    /// <summary>An enemy leaves this unit's cell. It may be the unit itself.</summary>
    public virtual void Passing() => GenSkills.Check(Id.CONDITION_TYPE.PASSING);

    /// <summary>Called at regular intervals, for buffs that act again and again.</summary>
    public void Interval()
    {
        Buffs.OnInterval();
        if (Buffs.Regeneration > 0) HpRecover(Buffs.Regeneration);
    }

    /// <summary>The unit falls, and may take others in its cell with it.</summary>
    public virtual void Down()
    {
        GenSkills.Check(Id.CONDITION_TYPE.DOWN);
        Buffs.OnDown();
        if (CurrentGrid is not { } cell) return;

        if (Buffs.InvolveDamage > 0)
        {
            if (Force == UnitForce.Ally) HurtEnemies(cell, Buffs.InvolveDamage);
            else cell.Ally?.HpReduce(Buffs.InvolveDamage);
        }

        if (Buffs.DiffusionDamage > 0)
        {
            Sound.Se.Play(Id.Se.btl_am_skill_3008_02);
            EffectManager.Play(BattleCore.DiffusionEffect, cell.Object);
            if (Force == UnitForce.Enemy) HurtEnemies(cell, Buffs.DiffusionDamage);
        }
    }

    /// <summary>Hides the figure and leaves it white and at rest.</summary>
    public void HideFigure()
    {
        SpineObj.SetEmptyAnimation();
        SpineObj.Visible = false;
        SpineObj.Col = Engine.Color.White;
    }

    void Strike(Id.CONDITION_TYPE kind)
    {
        SpineObj.SetAnimation(AttackAnimation);
        GenSkills.Check(kind);
        GenSkills.Check(Id.CONDITION_TYPE.ATTACK);
    }

    static void HurtEnemies(GridObj cell, int damage)
    {
        foreach (var enemy in cell.InsideEnemy) enemy.HpReduce(damage);
    }
}

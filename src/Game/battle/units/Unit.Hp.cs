// Hit points: hits, losses and heals.
public abstract partial class Unit
{
    int now_hp_;

    /// <summary>The most hit points that it can have.</summary>
    public int Hp { get; private set; }

    public int NowHp
    {
        get => now_hp_;
        set
        {
            LastHp = now_hp_;
            now_hp_ = value;
        }
    }

    /// <summary>Whether the unit is dead. The buff "guts" keeps it standing at 0 hit points.</summary>
    public bool IsDead => NowHp <= 0 && !Buffs.Guts;

    public DeathKind Death { get; private set; }

    /// <summary>The damage that it has dealt in this battle.</summary>
    public int TotalDamage { get; private set; }

    public float DPS => TotalDamage / AliveTime;

    /// <summary>The hit points before the last change.</summary>
    protected int LastHp { get; private set; }

    /// <summary>Adds to the maximum, and the same amount to the present hit points.</summary>
    public void ChangeHpMax(int add)
    {
        NowHp += add;
        Hp += add;
    }

    /// <summary>Heals the unit, also at 0 hit points.</summary>
    public void HpRecover(int recover)
    {
        if (Hp <= 0) return;
        PlayEffect(BattleCore.RecoverEffect);
        GenSkills.Check(Id.CONDITION_TYPE.RECOVER);
        Buffs.OnRecover();
        var amount = (int)MathF.Floor(Buffs.RecoverUpPer * recover);
        Indicater.Damage(this, amount, IndicateDamage.Type.Recover, false);
        NowHp = Math.Min(NowHp + amount, Hp);
    }

    /// <summary>Takes hit points directly, without any formula or defence.</summary>
    public void HpReduce(int reduce)
    {
        if (IsInvincible) return;
        Indicater.Damage(this, reduce, IndicateDamage.Type.Normal, false);
        Lose(reduce);
        AfterLoss(DeathKind.Other);
    }

    /// <summary>A hit by another unit: a normal attack when the power is below 0, else a skill.</summary>
    /// <param name="whole_atk">This unit only stands beside the one that was aimed at.</param>
    /// <param name="counter">The attacker strikes back.</param>
    public void Damage(Unit attacker, int power, float mag, bool whole_atk, bool counter)
    {
        if (IsInvincible) return;
        Damaged();
        var theirs = attacker.Buffs;
        if (!whole_atk) theirs.OnDamage(this);
        Buffs.OnTakenDamage(attacker);
        if (theirs.Miss || Buffs.Avoid) return;

        var normal = power < 0;
        var damage = normal
            ? GameCalc.DamageCalc(attacker, this)
            : GameCalc.SkillDamageCalc(attacker, this, power, mag);
        if (whole_atk) damage = Share(theirs.WholeAttackPer, damage);
        if (counter) damage = Share(theirs.CounterPer, damage);
        Indicater.Damage(this, damage, IndicatorFor(attacker), false);
        if (Buffs.InstantDeath) NowHp = 0;
        Lose(damage);

        if (normal && theirs.Confusion) attacker.HpReduce(Share(theirs.ConfusionPer, damage));
        if (normal && theirs.HpDrain) attacker.HpRecover(Share(theirs.HpDrainPer, damage));
        if (Buffs.Reflection) attacker.HpReduce(Share(Buffs.ReflectionPer, damage));
        attacker.TotalDamage += damage;
        AfterLoss(normal ? DeathKind.Normal : DeathKind.Skill);
    }

    /// <summary>
    /// Takes a hit by the leader's arms. It never misses, and nothing of it falls back on the leader.
    /// </summary>
    public void ArmsDamage(float power_mag, int arms_lv)
    {
        if (IsInvincible) return;
        Damaged();
        var leader = Battle.LeaderUnit;
        leader.Buffs.OnDamage(this);
        Buffs.OnTakenDamage(leader);
        var damage = GameCalc.ArmsDamageCalc(leader, this, power_mag, arms_lv);
        Indicater.Damage(this, damage, IndicateDamage.Type.Normal, false);
        Lose(damage);
        AfterLoss(DeathKind.Arms);
    }

    /// <summary>Sets the maximum and fills it.</summary>
    protected void SetFullHp(int hp)
    {
        Hp = hp;
        NowHp = hp;
    }

    void Lose(int damage)
    {
        NowHp = Math.Max(NowHp - damage, 0);
        if (NowHp == 0) Buffs.OnHp0();
    }

    void AfterLoss(DeathKind cause)
    {
        PostDamage();
        if (IsDead) Death = cause;
    }

    IndicateDamage.Type IndicatorFor(Unit attacker)
    {
        if (!GameCalc.ElementCorrect(attacker.Element, Element, out var advantage)) return IndicateDamage.Type.Normal;
        return advantage ? IndicateDamage.Type.Advantage : IndicateDamage.Type.Disadvantage;
    }

    static int Share(float share, int damage) => Math.Max((int)MathF.Floor(share * damage), 1);
}

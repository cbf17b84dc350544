using static Id.BUFF_TYPE;

// What each type of buff does. At fixed moments the unit calls a hook, which uses up buffs and sets modifiers. Of
// several buffs of one type the largest percentage counts. Those of a type and of its twin, whose name ends in _B, are
// added.
public sealed partial class BuffList
{
    /// <summary>The speed of a unit whose buffs would otherwise stop it altogether.</summary>
    const float CrawlSpeed = .1f;

    /// <summary>Called at each hit of the leader's arms.</summary>
    public static void OnArms(BattleCore battle)
    {
        ArmsPowerUp = 1 + Use_GetOptPerMax_Ally(battle, ARMS_POWER_UP);
        ArmsCtReduce = 1 - Use_GetOptPerMax_Ally(battle, ARMS_CT_REDUCE);
    }

    public void OnPop()
    {
        var add = (int)MathF.Floor(UseShare(MAX_HP_UP, MAX_HP_UP_B) * unit.Hp);
        if (add > 0) unit.ChangeHpMax(add);
        UniqueSkillImmediate = Use_GetBool(UNIQUE_SKILL_IMMEDIATE);
        CapacityUp = Use_GetAddOpt1(CAPACITY_UP);
    }

    public void OnAction() => SlipDamage = Use_GetValue(SLIP_DAMAGE);

    public void OnAttackCheck() => AttackDisable = Use_GetBool(SEALED_ATTACK);

    public void OnAttack() => AttackSpeedPer = Speed(UseShare(AS_UP, AS_UP_B), UseShare(AS_DOWN));

    public void OnSkillCheck() => SkillDisable = Use_GetBool(SEALED_SKILL);

    public void OnSkill()
    {
        // The twin is left out here, because it speeds up normal attacks only.
        AttackSpeedPer = Speed(UseShare(AS_UP), UseShare(AS_DOWN));
        AddDamageSkill = Use_GetValue(ADD_SKILL_DAMAGE);
        UniqueSkillImmediate = Use_GetBool(UNIQUE_SKILL_IMMEDIATE);
    }

    public void OnSkillCoolTime() => UniqueSkillCtReduce = UseShare(UNIQUE_SKILL_CT_REDUCE, UNIQUE_SKILL_CT_REDUCE_B);

    /// <summary>Called at the start of a step.</summary>
    public void OnMove()
    {
        Use(MOVE_UP);
        Use(MOVE_DOWN);
    }

    /// <summary>Called in every frame of a step.</summary>
    public void OnMoveApply() => MoveSpeedPer = Speed(UseShare(MOVE_UP), UseShare(MOVE_DOWN));

    /// <summary>Called on the attacker before a hit.</summary>
    public void OnDamage(Unit target)
    {
        AddDamage = Use_GetValue(ADD_DAMAGE);

        var factor = 1 + UseShare(APPLIED_DAMAGE_UP, APPLIED_DAMAGE_UP_B) - UseShare(APPLIED_DAMAGE_DOWN);
        if (target is UnitEnemy enemy)
            factor += enemy.IsBoss ? UseShare(KILLER_BOSS, KILLER_BOSS_B) : UseShare(KILLER_MOB, KILLER_MOB_B);
        factor += UseShareByHeld(APPLIED_DAMAGE_UP_BLOCK) + UseShareByHeld(APPLIED_DAMAGE_UP_BLOCK_B);
        factor += UseShareByAffinity(
            target, APPLIED_DAMAGE_UP_STR_ELM, APPLIED_DAMAGE_UP_STR_ELM_B, APPLIED_DAMAGE_UP_WEK_ELM);
        factor += UseSharesAgainst(target, APPLIED_DAMAGE_UP_ELM, ShareByElement);
        factor += UseSharesAgainst(target, APPLIED_DAMAGE_UP_BUFF, ShareByBuff);
        AppliedDamagePer = Math.Max(factor, 0);

        // Every share is read before its buff is used, because that use may be the last.
        Miss = Use_GetBool(BLIND);
        WholeAttackPer = GetMaxOpt1_Per(WHOLE_ATTACK);
        WholeAttack = Use_GetBool(WHOLE_ATTACK);
        ConfusionPer = GetMaxOpt1_Per(CONFUSION);
        Confusion = Use_GetBool(CONFUSION);
        HpDrainPer = GetMaxOpt1_Per(HP_DRAIN) + GetMaxOpt1_Per(HP_DRAIN_B);
        HpDrain = Use_GetBool(HP_DRAIN) || Use_GetBool(HP_DRAIN_B);
    }

    /// <summary>Called on the defender before a hit.</summary>
    public void OnTakenDamage(Unit attacker)
    {
        var factor = 1 + UseShare(TAKEN_DAMAGE_UP);

        // It is meant that one hit uses up sleep twice.
        Use(SLEEP);
        factor += UseShare(SLEEP);
        factor -= UseShare(TAKEN_DAMAGE_DOWN, TAKEN_DAMAGE_DOWN_B);
        factor -= UseShareByHeld(TAKEN_DAMAGE_DOWN_BLOCK) + UseShareByHeld(TAKEN_DAMAGE_DOWN_BLOCK_B);
        factor -= UseShareByAffinity(
            attacker, TAKEN_DAMAGE_DOWN_STR_ELM, TAKEN_DAMAGE_DOWN_STR_ELM_B, TAKEN_DAMAGE_DONW_WEK_ELM);
        factor -= UseSharesAgainst(attacker, TAKEN_DAMAGE_DOWN_ELM, ShareByElement);
        TakenDamagePer = Math.Max(factor, 0);

        AddTakenDamage = Use_GetValue(ADD_TAKEN_DAMAGE);
        DefensePer = Math.Max(1 - UseShare(DEFENSE_DOWN), 0);
        InstantDeath = RollInstantDeath();
        Avoid = Use_GetBool(AVOID);
        CounterPer = GetMaxOpt1_Per(COUNTER) + GetMaxOpt1_Per(COUNTER_B);
        Counter = Use_GetBool(COUNTER) || Use_GetBool(COUNTER_B);
        ReflectionPer = GetMaxOpt1_Per(REFLECTION);
        Reflection = Use_GetBool(REFLECTION);
    }

    /// <summary>Shields take the damage one after the other; the value of each is what it can still take.</summary>
    public void OnDamageReduce(int damage)
    {
        DamageReduce = 0;
        foreach (var shield in list_)
        {
            if (!Counts(shield, ARMOR)) continue;
            var taken = Math.Min(shield.Value, damage - DamageReduce);
            shield.Reduce(taken);
            shield.Use(true);
            DamageReduce += taken;
            if (DamageReduce == damage) return;
        }
    }

    /// <summary>
    /// Called at a deadly hit, which uses up guts. The unit stays only if some of their value is left after that.
    /// </summary>
    public void OnHp0() => Use_GetBool(GUTS);

    /// <summary>Called on a dead unit before it falls.</summary>
    public void OnDownCheck()
    {
        Revival = Use_GetValue(REVIVAL);
        if (Revival > 0) return;

        // By index, because the list grows during the loop.
        for (var i = 0; i < list_.Count; i++)
        {
            var buff = list_[i];
            if (!Counts(buff, ADD_BUFF_AT_DOWN)) continue;
            Add(buff.Opt1, buff.Value, 1);
            buff.Use(true);
        }
    }

    public void OnDown()
    {
        InvolveDamage = Use_GetValue(INVOLVE);
        DiffusionDamage = Use_GetValue(DIFFUSION);
    }

    /// <summary>Called on an ally when an enemy weighs the ally's cell for its next step.</summary>
    public void OnProvocation() => ProvocationMag = UseFactor(PROVOCATION) * UseFactor(PROVOCATION_B);

    public void OnRecover() => RecoverUpPer = 1 + UseShare(RECOVER_UP, RECOVER_UP_B);

    public void OnInterval()
    {
        Regeneration = Use_GetValue(REGENERATION);
        CapacityUp = Use_GetAddOpt1(CAPACITY_UP);
    }

    static float Speed(float up, float down) => 1 + up - down is > 0 and var speed ? speed : CrawlSpeed;

    /// <summary>
    /// The share against units of an element. The buff's second option is the element, its first the percentage.
    /// </summary>
    static float? ShareByElement(Buff buff, Unit other) => buff.Opt2 == (int)other.Element ? buff.Opt1Per : null;

    /// <summary>
    /// The share against units that have a certain buff. The first option is that buff, the second the percentage.
    /// </summary>
    static float? ShareByBuff(Buff buff, Unit other) => other.Buffs.CheckBuff(buff.Opt1) ? buff.Opt2Per : null;

    float UseShare(Id.BUFF_TYPE type) => Use_GetMaxOpt1_Per(type);

    float UseShare(Id.BUFF_TYPE type, Id.BUFF_TYPE twin) => UseShare(type) + UseShare(twin);

    float UseFactor(Id.BUFF_TYPE type) => UseShare(type) is > 0 and var factor ? factor : 1;

    /// <summary>
    /// Returns an ally's share for each enemy that it holds, up to the number in the second option. That is read after
    /// the use.
    /// </summary>
    float UseShareByHeld(Id.BUFF_TYPE type) =>
        unit is UnitAlly ? UseShare(type) * Math.Min(GetOpt2(type), unit.CurrentGrid?.BlockCount ?? 0) : 0;

    /// <summary>
    /// Returns the share for having the stronger or the weaker element. It is 0 when the two elements don't affect each
    /// other.
    /// </summary>
    float UseShareByAffinity(Unit other, Id.BUFF_TYPE strong, Id.BUFF_TYPE strong_twin, Id.BUFF_TYPE weak)
    {
        if (!GameCalc.ElementCorrect(unit.Element, other.Element, out var is_stronger)) return 0;
        return is_stronger ? UseShare(strong, strong_twin) : UseShare(weak);
    }

    /// <summary>Uses the buffs that have a share against this opponent, and returns the sum of the shares.</summary>
    float UseSharesAgainst(Unit other, Id.BUFF_TYPE type, Func<Buff, Unit, float?> share_of)
    {
        var sum = 0f;
        foreach (var buff in list_)
        {
            if (!Counts(buff, type) || share_of(buff, other) is not { } share) continue;
            buff.Use(true);
            sum += share;
        }

        return sum;
    }

    bool RollInstantDeath()
    {
        foreach (var buff in list_)
        {
            if (!Counts(buff, INSTANT_DEATH)) continue;
            var strikes = GameUtil.PercentLottery(buff.Opt1Per);
            buff.Use(strikes);
            if (strikes) return true;
        }

        return false;
    }
}

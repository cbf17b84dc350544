using Engine;

/// <summary>
/// An action of up to three slots. Each slot hurts, buffs or heals the units that it finds, or cancels one of their
/// buffs.
/// </summary>
public abstract class ActSkillBase(Unit? unit, BattleCore battle) : ActAtkBase(unit)
{
    const int SlotCount = 3;

    protected readonly BattleCore battle_ = battle;

    /// <summary>The target of those slots that take only one.</summary>
    protected Unit? target_single_;

    /// <summary>The cell from which it acts. An enemy that is not on the board yet has none.</summary>
    public abstract (int x, int y)? OriginPos { get; }

    public abstract Id.RANGE_TYPE Range { get; }

    /// <summary>Where the bullet arrives: the cell in the middle of the range, which is not mirrored.</summary>
    public override SceneObject? BulletTrans =>
        OriginPos is { } pos ? Field.GetGrid(pos.x + RangeCenter.x, pos.y + RangeCenter.y, true, false)?.Object : null;

    /// <summary>The cell around which the range is laid.</summary>
    protected virtual (int x, int y)? AimPos => OriginPos;

    protected GridField Field => battle_.GridField;

    Point RangeCenter => MasterData.Range[(int)Range].center;

    public Id.SKILL_TYPE SkillType(int no) => Slot(no).Kind;

    public int SkillParam(int no) => Slot(no).Buff;

    public int SkillPower(int no) => Slot(no).Power;

    public float SkillMag(int no) => Slot(no).Mag;

    public Id.SKILL_TARGET_TYPE TargetType(int no) => Slot(no).Target;

    public UnitForce TargetForce(int no) => no is >= 0 and < SlotCount ? ForceOf(TargetType(no)) : UnitForce.None;

    public bool CheckEnemyOne(int no) => TargetType(no) == Id.SKILL_TARGET_TYPE.ENEMY_ONE;

    public override void Start()
    {
        base.Start();
        ChooseSingleTarget();
    }

    public override void Apply()
    {
        PlayEffectLocate(HitEffect, HitSe);
        ApplySlots();
    }

    /// <summary>Lets one slot act. Only attacks leave out the dead; a heal or a buff reaches them too.</summary>
    public void ApplySkill(int no)
    {
        var slot = Slot(no);
        if (slot.Kind == Id.SKILL_TYPE.NONE) return;
        UpdateTarget(no);
        foreach (var target in target_list_)
        {
            switch (slot.Kind)
            {
                case Id.SKILL_TYPE.ATTACK when !target.IsDead:
                    Damage(target, no);
                    break;
                case Id.SKILL_TYPE.BUFF:
                    target.Buffs.Add(slot.Buff, GetEfValue(target, no), slot.Mag);
                    break;
                case Id.SKILL_TYPE.RECOVER:
                    target.HpRecover(GetEfValue(target, no));
                    break;
                case Id.SKILL_TYPE.BUFF_CANCEL:
                    target.Buffs.Remove(slot.Buff);
                    break;
            }
        }
    }

    /// <summary>Plays a sound, and an effect where the action's row wants it: on each target or on one cell.</summary>
    public EffectAutoReturn? PlayEffectLocate(int effect, int se)
    {
        PlaySe(se);
        if (Looks is not { } looks) return null;
        if (looks.hit_location == Id.LOCATE_TYPE.ENEMY) return PlayOnTargets(effect);
        return CellOf(looks.hit_location) is { } cell ? EffectManager.Play(effect, cell.Object, flip: Reverse) : null;
    }

    /// <summary>The slot of that number, from 0; <see cref="SkillSlot.None"/> for any that it doesn't have.</summary>
    protected abstract SkillSlot Slot(int no);

    /// <summary>Deals the damage of a slot.</summary>
    protected abstract void Damage(Unit target, int no);

    /// <summary>The amount of a slot's buff or heal.</summary>
    protected abstract int GetEfValue(Unit target, int no);

    /// <summary>The side that a kind of target means.</summary>
    protected virtual UnitForce ForceOf(Id.SKILL_TARGET_TYPE target) => Actor.GetTargetForce(target);

    /// <summary>Lets the slots act one after the other, so that each sees what the earlier ones have done.</summary>
    protected void ApplySlots()
    {
        for (var no = 0; no < SlotCount; no++) ApplySkill(no);
    }

    /// <summary>
    /// Chooses the nearest unit in range. The first slot alone decides whether there is a single target.
    /// </summary>
    protected void ChooseSingleTarget() =>
        target_single_ = unit_ != null && CheckEnemyOne(0) ? FindNearest(Range, TargetForce(0)) : null;

    protected Unit? FindNearest(Id.RANGE_TYPE range, UnitForce force)
    {
        Collect(range, force, OriginPos);
        SortTargets();
        return target_list_.Count > 0 ? target_list_[0] : null;
    }

    /// <summary>Refills the target list for a slot.</summary>
    protected void UpdateTarget(int no)
    {
        if (CheckEnemyOne(no)) TargetOnly(target_single_);
        else if (TargetType(no) == Id.SKILL_TARGET_TYPE.MYSELF) TargetOnly(unit_);
        else Collect(Range, TargetForce(no), AimPos);
    }

    void TargetOnly(Unit? target)
    {
        target_list_.Clear();
        if (target is { IsEnd: false }) target_list_.Add(target);
    }

    void Collect(Id.RANGE_TYPE range, UnitForce force, (int x, int y)? around)
    {
        if (around is { } pos) Field.UpdateTarget(target_list_, range, force, pos, Reverse);
        else target_list_.Clear();
    }

    EffectAutoReturn? PlayOnTargets(int effect)
    {
        if (CheckEnemyOne(0)) TargetOnly(target_single_);
        else Collect(Range, TargetForce(0), AimPos);

        EffectAutoReturn? last = null;
        foreach (var target in target_list_)
            if (!target.IsDead) last = target.PlayEffect(effect, Reverse);
        return last;
    }

    GridObj? CellOf(Id.LOCATE_TYPE location)
    {
        const int MiddleX = BattleCore.GRID_X / 2, MiddleY = BattleCore.GRID_Y / 2;
        if (AimPos is not { } pos) return null;
        var side = Reverse ? -1 : 1;
        return location switch
        {
            Id.LOCATE_TYPE.RANGE_CENTER =>
                Field.GetGrid(pos.x + side * RangeCenter.x, pos.y + side * RangeCenter.y, true, true),
            Id.LOCATE_TYPE.CENTER => Field.GetGrid(MiddleX, MiddleY, false, true),
            Id.LOCATE_TYPE.ROW => Field.GetGrid(MiddleX, pos.y, true, true),
            Id.LOCATE_TYPE.COLUMN => Field.GetGrid(pos.x, MiddleY, true, true),
            _ => null,
        };
    }
}

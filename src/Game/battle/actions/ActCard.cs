using Engine;

/// <summary>
/// A card that lies on a cell. It fires when a unit there meets its condition, and wears out by uses or by seconds.
/// </summary>
public sealed class ActCard : ActPassive
{
    /// <summary>How many seconds one count of a timed card lasts.</summary>
    const float COUNT_TIME = 1;

    readonly GridObj grid_;
    float timer_;

    public ActCard(GridObj grid, CardData card, BattleCore battle) : base(null, battle, card.Mst.skill, card.Lv)
    {
        grid_ = grid;
        CardMst = card.Mst;
        Count = CardMst.count;
        Active = true;
    }

    public MasterCard.Items CardMst { get; }

    /// <summary>How many uses or seconds are left.</summary>
    public int Count { get; private set; }

    public override bool Enable => CardMst.count_type == Id.INST_COUNT_TYPE.NONE || Count > 0;
    public override int Action => CardMst.action;
    public override (int x, int y)? OriginPos => grid_.IntPos;

    /// <summary>Never mirrored, because a card is the player's, whoever steps on it.</summary>
    public override bool Reverse => false;

    /// <summary>Names the unit that sets off the card.</summary>
    public void SetUnit(Unit unit) => unit_ = unit;

    public override void Main()
    {
        if (CardMst.count_type == Id.INST_COUNT_TYPE.TIME) timer_ += Time.Delta;
        if (timer_ >= COUNT_TIME)
        {
            timer_ = 0;
            Count--;
        }

        if (!Enable) Active = false;
    }

    /// <summary>
    /// Returns the factor on the weight of the card's cell when an enemy chooses its next step. Each time counts as a
    /// use of the card, whether the enemy comes or not.
    /// </summary>
    public float OnProvocation()
    {
        var first = Provocation(Slot(0));
        var second = Provocation(Slot(1));
        if (first != null || second != null) CountUse();
        return (first ?? 1) * (second ?? 1);
    }

    protected override void Prepare()
    {
        EffectManager.Play(HitEffect, grid_.Object);
        CountUse();
        target_single_ = unit_;
    }

    protected override UnitForce ForceOf(Id.SKILL_TARGET_TYPE target) => target switch
    {
        Id.SKILL_TARGET_TYPE.ALLY or Id.SKILL_TARGET_TYPE.MYSELF => UnitForce.Ally,
        Id.SKILL_TARGET_TYPE.ENEMY or Id.SKILL_TARGET_TYPE.ENEMY_ONE => UnitForce.Enemy,
        Id.SKILL_TARGET_TYPE.ALL => UnitForce.Everyone,
        _ => UnitForce.None,
    };

    void CountUse()
    {
        if (CardMst.count_type == Id.INST_COUNT_TYPE.NUMBER) Count--;
    }

    static float? Provocation(SkillSlot slot) =>
        slot.Kind == Id.SKILL_TYPE.BUFF && MasterData.Buff[slot.Buff] is { type: Id.BUFF_TYPE.PROVOCATION } buff
            ? buff.opt1 / 100f * slot.Mag
            : null;
}

/// <summary>
/// A row of <see cref="MasterGenericSkill"/> at a level. It waits for one kind of event, and then acts at once.
/// </summary>
public abstract class ActPassive : ActSkillBase
{
    MasterGenericSkillParam.Items param_;

    protected ActPassive(Unit? unit, BattleCore battle, int generic_id, int lv) : base(unit, battle)
    {
        SkillMst = MasterData.GenericSkill[generic_id];
        Lv = lv;
    }

    public MasterGenericSkill.Items SkillMst { get; }

    public int Lv
    {
        get;
        set
        {
            field = value;
            param_ = MasterData.GenericSkillParam[SkillMst.id, value]!;
        }
    }

    /// <summary>The event that it waits for.</summary>
    public Id.CONDITION_TYPE Condition => SkillMst.cond;

    /// <summary>
    /// True while it acts. It must not be fired again then, or a heal that answers a heal would never end.
    /// </summary>
    public bool IsFiring { get; private set; }

    public override Id.RANGE_TYPE Range => SkillMst.range_type;

    public override void Start() { }

    public override void Main() { }

    public sealed override void Apply()
    {
        IsFiring = true;
        Prepare();
        ApplySlots();
        IsFiring = false;
    }

    /// <summary>What happens before the slots act. At the least it chooses the single target.</summary>
    protected abstract void Prepare();

    protected override SkillSlot Slot(int no) => no switch
    {
        0 => new(SkillMst.opt1, SkillMst.param1, param_.opt1, param_.mag1, SkillMst.target),
        1 => new(SkillMst.opt2, SkillMst.param2, param_.opt2, param_.mag2, SkillMst.target),
        _ => SkillSlot.None,
    };

    /// <summary>Does nothing, because attack slots have no effect here.</summary>
    protected override void Damage(Unit target, int no) { }

    protected override int GetEfValue(Unit target, int no) => SkillPower(no);
}

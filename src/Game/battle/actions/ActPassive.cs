/// <summary>
/// A row of <see cref="MasterGenericSkill"/> at a level: waits for one kind of event, and then acts at once.
/// </summary>
public abstract class ActPassive : ActSkillBase
{
    readonly MasterGenericSkillParam.Items param_;

    protected ActPassive(Unit? unit, BattleCore battle, int generic_id, int lv) : base(unit, battle)
    {
        SkillMst = MasterData.GenericSkill[generic_id];
        param_ = MasterData.GenericSkillParam[generic_id, lv];
        Lv = lv;
    }

    public MasterGenericSkill.Items SkillMst { get; }
    public int Lv { get; }

    /// <summary>The event that it waits for.</summary>
    public Id.CONDITION_TYPE Condition => SkillMst.cond;

    /// <summary>It must not be fired again meanwhile: a heal that answers a heal would never end.</summary>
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

    /// <summary>What comes before the slots act: the choice of the single target, at least.</summary>
    protected abstract void Prepare();

    protected override SkillSlot Slot(int no) => no switch
    {
        0 => new(SkillMst.opt1, SkillMst.param1, param_.opt1, param_.mag1, SkillMst.target),
        1 => new(SkillMst.opt2, SkillMst.param2, param_.opt2, param_.mag2, SkillMst.target),
        _ => SkillSlot.None,
    };

    /// <summary>Its attack slots do nothing.</summary>
    protected override void Damage(Unit target, int no) { }

    protected override int GetEfValue(Unit target, int no) => SkillPower(no);
}

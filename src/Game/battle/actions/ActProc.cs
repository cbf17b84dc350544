using Engine;

/// <summary>
/// Something that takes time in a battle: an attack, a skill, a step, a fall. Its owner asks <see cref="Enable"/> and
/// <see cref="BuffCheck"/>, calls <see cref="Start"/>, then <see cref="Main"/> while it is active, then
/// <see cref="SetCoolTime"/>.
/// </summary>
public abstract class ActProc(Unit? unit) : QvUtil.ISafeDelete
{
    /// <summary>The unit that acts. Arms have none, and a card only once it has fired.</summary>
    protected Unit? unit_ = unit;

    /// <summary>The same, for actions that always have one.</summary>
    protected Unit Actor => unit_!;

    /// <summary>Seconds of cool time left. It is over when this is below 0.</summary>
    protected float ct_cnt_ = -1;

    public bool Active { get; set; }

    /// <summary>Whether it may start now.</summary>
    public virtual bool Enable => ct_cnt_ < 0;

    /// <summary>How many seconds its owner rests after it, or after <see cref="BuffCheck"/> has refused it.</summary>
    public virtual float WaitTime => Actor.AttackSpeed;

    /// <summary>Seconds from its end until it may start again, or -1.</summary>
    public virtual float CoolTime => -1;

    /// <summary>The share of the cool time that has passed.</summary>
    public float CoolTimeRate => CoolTime <= 0 || ct_cnt_ <= 0 ? 1 : (CoolTime - ct_cnt_) / CoolTime;

    /// <summary>Returns false when a buff seals the action. Each call uses up some of that buff.</summary>
    public virtual bool BuffCheck() => true;

    public virtual void Delete()
    {
        unit_ = null;
        Active = false;
    }

    public virtual void Start() { }

    public virtual void Main() { }

    public virtual void SetCoolTime() => ct_cnt_ = CoolTime;

    /// <summary>Lets the cool time run. Called once a frame, whether the action runs or not.</summary>
    public virtual void CoolTimeUpdate()
    {
        if (ct_cnt_ >= 0) ct_cnt_ -= Time.Delta;
    }
}

using Engine;

/// <summary>
/// Something that takes time in a battle: an attack, a skill, a step, a fall. Its owner asks <see cref="Enable"/> and
/// <see cref="BuffCheck"/>, calls <see cref="Start"/>, then <see cref="Main"/> while it is active, then
/// <see cref="SetCoolTime"/>.
/// </summary>
public abstract class ActProc(Unit? unit) : QvUtil.ISafeDelete
{
    /// <summary>Arms have none, and a card only once it has fired.</summary>
    protected Unit? unit_ = unit;

    /// <summary>Seconds of cool time left; below 0 it is over.</summary>
    protected float ct_cnt_ = -1;

    public bool Active { get; set; }

    /// <summary>It may start now.</summary>
    public virtual bool Enable => ct_cnt_ < 0;

    /// <summary>Seconds that the owner rests after it, or after <see cref="BuffCheck"/> has refused it.</summary>
    public virtual float WaitTime => unit_.AttackSpeed;

    /// <summary>Seconds from its end until it may start again; -1 for none.</summary>
    public virtual float CoolTime => -1;

    /// <summary>The share of the cool time that has passed.</summary>
    public float CoolTimeRate => CoolTime <= 0 || ct_cnt_ <= 0 ? 1 : (CoolTime - ct_cnt_) / CoolTime;

    /// <summary>False when a buff seals it. Asking wears that buff.</summary>
    public virtual bool BuffCheck() => true;

    public virtual void Delete()
    {
        unit_ = null;
        Active = false;
    }

    public virtual void Start() { }

    public virtual void Main() { }

    public virtual void SetCoolTime() => ct_cnt_ = CoolTime;

    /// <summary>Once a frame, whether it runs or not.</summary>
    public virtual void CoolTimeUpdate()
    {
        if (ct_cnt_ >= 0) ct_cnt_ -= Time.Delta;
    }
}

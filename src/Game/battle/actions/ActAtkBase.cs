using System.Numerics;
using Engine;
using Formats;

/// <summary>An action that lands once, when its hit time has passed, and ends with the figure's animation.</summary>
public abstract class ActAtkBase(Unit? unit) : ActProc(unit)
{
    protected readonly List<Unit> target_list_ = [];

    /// <summary>The scale of the actor's figure when the action began.</summary>
    protected Vector3 scale_ = Vector3.One;

    /// <summary>Seconds since the start.</summary>
    protected float time_;

    bool hit_;

    /// <summary>
    /// The action's row of <see cref="MasterAction"/>. With 0 or less it has no effects and no sounds.
    /// </summary>
    public virtual int Action => Actor.ActionId;

    public virtual bool IsEnd => Actor.SpineObj.IsEndAnimation;

    /// <summary>Whether the actor faces left, which mirrors ranges and effects.</summary>
    public virtual bool Reverse => unit_?.Force == UnitForce.Enemy;

    public int AtkEffect => Looks?.effect_attack ?? -1;
    public int HitEffect => Looks?.effect_hit ?? -1;
    public int BulletEffect => Looks?.effect_bullet ?? -1;
    public int AtkSe => Looks?.se ?? -1;
    public int HitSe => Looks?.hit_se ?? -1;

    /// <summary>Seconds from the start to the hit.</summary>
    public float HitTime => Looks?.hit_time ?? 0;

    /// <summary>Where the bullet arrives: at the cell of the first target.</summary>
    public virtual SceneObject? BulletTrans =>
        target_list_ is [{ IsDead: false } first, ..] ? first.CurrentGrid?.Object : null;

    protected MasterAction.Items? Looks => Action > 0 ? MasterData.Action[Action] : null;

    public override void Delete()
    {
        base.Delete();
        target_list_.Clear();
    }

    public override void Start()
    {
        Active = true;
        hit_ = false;
        time_ = 0;
        if (unit_ != null) scale_ = unit_.SpineTrans.LocalScale;
    }

    public override void Main()
    {
        time_ += Time.Delta;
        if (hit_)
        {
            if (IsEnd) Active = false;
        }
        else if (time_ > HitTime)
        {
            hit_ = true;
            Apply();
        }
    }

    /// <summary>Does what the action does to its targets.</summary>
    public abstract void Apply();

    /// <summary>
    /// Plays the swing: an effect at a bone of the actor or else at its feet, the bullet and the sound.
    /// </summary>
    protected void PlaySwing(FigureFile.Bone? bone, Vector3 scale)
    {
        EffectManager.Play(AtkEffect, Actor.SpineTrans, scale, Reverse, bone: bone);
        if (BulletTrans is { } cell) EffectManager.Play(BulletEffect, cell, flip: Reverse);
        PlaySe(AtkSe);
    }

    /// <summary>
    /// Sorts the targets, the nearest to the actor first. Equally near ones keep their order. A library sort would
    /// allocate its comparer.
    /// </summary>
    protected void SortTargets()
    {
        var from = Actor.Trans.Position;
        for (var i = 1; i < target_list_.Count; i++)
        {
            var target = target_list_[i];
            var distance = Distance(target);
            var place = i;
            for (; place > 0 && Distance(target_list_[place - 1]) > distance; place--)
                target_list_[place] = target_list_[place - 1];
            target_list_[place] = target;
        }

        float Distance(Unit other) => Vector3.DistanceSquared(from, other.Trans.Position);
    }

    /// <summary>Equal sounds that begin together would be heard as one, only much too loud.</summary>
    protected static void PlaySe(int se)
    {
        if (se >= 0 && !Sound.Se.CheckBeginning((Id.Se)se)) Sound.Se.Play((Id.Se)se);
    }
}

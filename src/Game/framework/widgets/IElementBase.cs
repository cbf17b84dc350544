namespace QvUtil;

/// <summary>
/// One entry of a list. Screens derive their own, which fill the cell that shows the entry and answer for touches on
/// it.
/// </summary>
public abstract class IElementBase : ISafeDelete
{
    public bool IsInit;

    /// <summary>The cell that shows this entry now; null while it is out of view.</summary>
    public AeScrollElement? AeElement;

    /// <summary>Of a held thing; 0 for none.</summary>
    public long UID;

    public int MasterId;
    public bool Alert;

    IconUtil.IconParam iconParam_ = IconUtil.IconParam.Lv;
    bool select_, disable_;

    public Qv.AePlayer Ae => AeElement!.Ae;
    public Qv.Atlas Atlas => AeElement!.Atlas;

    public virtual bool Ready => AeElement != null && AeElement.Ready;
    public virtual bool Edge => false;
    public virtual bool Tap => false;
    public virtual bool LongTap => false;
    public virtual bool Select { get => select_; set => select_ = value; }
    public virtual bool Disable { get => disable_; set => disable_ = value; }

    /// <summary>An <see cref="Id.ITEM_TYPES"/>; -1 for what is no item.</summary>
    public virtual int ItemType => -1;

    public virtual IconUtil.IconParam IconParam { get => iconParam_; set => iconParam_ = value; }

    /// <summary>Once, when it is first shown in a loaded cell.</summary>
    public virtual void Init() => IsInit = true;

    public virtual void UpdateMain() { }

    public virtual void Delete() { }

    /// <summary>Shows the entry in a cell.</summary>
    public virtual void Apply(AeScrollElement cell) => AeElement = cell;
}

namespace QvUtil;

/// <summary>A list whose entries are chosen by a tap and show their details after a long one.</summary>
public class AeScrollViewSelect : AeScrollView, IPickList
{
    public enum Mode
    {
        /// <summary>One at most; a second tap lets go of it.</summary>
        Simple,

        /// <summary>One, which stays until another is chosen.</summary>
        Toggle,

        /// <summary>Several, up to <see cref="SelectMax"/>. The others are greyed while that many are chosen.</summary>
        Multi,
    }

    readonly Selection<IElementBase> selection_ = new(static element => element.UID);

    public Mode SelectMode
    {
        get;
        set
        {
            field = value;
            selection_.Multiple = value == Mode.Multi;
        }
    }

    public int SelectMax { get => selection_.Max; set => selection_.Max = value; }

    public bool LongTapEnable { get; set; } = true;

    /// <summary>In the order of their choice.</summary>
    public List<IElementBase> SelectList
    {
        get => selection_.Picked;
        set
        {
            IElementBase[] chosen = [.. value];
            selection_.Picked.Clear();
            selection_.Picked.AddRange(chosen);
            Mark();
        }
    }

    /// <summary>The first one chosen; null for none.</summary>
    public IElementBase? Select => SelectList.Count > 0 ? SelectList[0] : null;

    public int SelectCount => SelectList.Count;

    public int SelectLimit => selection_.Limit;

    public IEnumerable<long> SelectUids => SelectList.Select(static element => element.UID);

    public bool IsEmpty => ElmList.Count == 0;

    protected override int Beginning => Select == null ? 0 : ElmList.IndexOf(Select);

    /// <summary>Replaces the entries and scrolls to the top. What is still listed stays chosen.</summary>
    /// <param name="chosen">The uids to choose instead, in this order.</param>
    public void SetData(IEnumerable<IElementBase> elements, IReadOnlyList<long>? chosen = null)
    {
        Clear();
        foreach (var element in elements) Add(element);
        if (chosen != null)
            SelectList = [.. chosen.SelectMany(uid => ElmList.Where(element => element.UID == uid))];
        selection_.Keep(ElmList);
        Mark();
        ResetScrollPosition();
    }

    public void SelectReset() => SelectList = [];

    void IPickList.Deselection() => SelectReset();

    public override void ApplyData()
    {
        Grey();
        base.ApplyData();
    }

    public override void UpdateMain()
    {
        base.UpdateMain();
        if (!Ready || !Push) return;
        // Opening details may fill the list anew.
        for (var i = 0; i < ElmList.Count; i++)
        {
            var element = ElmList[i];
            if (LongTapEnable && element.LongTap) OpenDetail(element);
            else if (element.Tap && !element.Disable) Choose(element);
        }
    }

    void OpenDetail(IElementBase element)
    {
        if (element.ItemType == -1) return;
        var type = (Id.ITEM_TYPES)element.ItemType;
        if (element.UID >= 1)
        {
            DialogDetail.OpenUID(type, element.UID, null);
            ApplyData();
        }
        else if (element.MasterId >= 1) DialogDetail.Open(type, element.MasterId, null);
    }

    void Choose(IElementBase element)
    {
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        if (SelectMode != Mode.Toggle || !selection_.Contains(element)) selection_.Toggle(element);
        Mark();
    }

    void Mark()
    {
        foreach (var element in ElmList) element.Select = selection_.Contains(element);
        Grey();
    }

    void Grey()
    {
        // In a single choice the owner decides what is greyed.
        if (!selection_.Multiple) return;
        foreach (var element in ElmList) element.Disable = selection_.ShutsOut(element);
    }
}

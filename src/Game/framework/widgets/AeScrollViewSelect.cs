namespace QvUtil;

/// <summary>A list whose entries are chosen by a tap and explain themselves after a long one.</summary>
public class AeScrollViewSelect : AeScrollView
{
    public enum Mode
    {
        /// <summary>One at most; a second tap lets go of it.</summary>
        Simple,

        /// <summary>One, which stays until another is chosen.</summary>
        Toggle,

        /// <summary>Several, up to <see cref="SelectMax"/>.</summary>
        Multi,
    }

    enum State
    {
        /// <summary>The details of a held thing are open.</summary>
        None,
        Main,
    }

    public Mode SelectMode { get; set; }
    public int SelectMax { get; set; } = 10;
    public bool LongTapEnable { get; set; } = true;

    /// <summary>In the order of their choice.</summary>
    public List<IElementBase> SelectList { get; set; } = [];

    State state_ = State.Main;

    /// <summary>The first one chosen; null for none.</summary>
    public IElementBase Select => SelectList.Count > 0 ? SelectList[0] : null;

    public void SelectReset()
    {
        foreach (var element in ElmList) element.Select = false;
        SelectList.Clear();
    }

    public override void UpdateMain()
    {
        base.UpdateMain();
        if (!Ready || state_ != State.Main || !Push) return;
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
            state_ = State.None;
            ScrollEventSystem(false);
            DialogDetail.OpenUID(type, element.UID, OnDetailEnd);
            ApplyData();
        }
        else if (element.MasterId >= 1)
        {
            ScrollEventSystem(false);
            DialogDetail.Open(type, element.MasterId, OnDetailEnd, -1);
        }
    }

    void OnDetailEnd()
    {
        ScrollEventSystem(true);
        state_ = State.Main;
    }

    void Choose(IElementBase element)
    {
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide, 1, false, 0, 128);
        if (SelectMode == Mode.Multi) ChooseAnother(element);
        else if (element != Select) ChooseOnly(element);
        else if (SelectMode == Mode.Simple)
        {
            element.Select = false;
            SelectList.Remove(element);
        }
    }

    void ChooseOnly(IElementBase element)
    {
        if (SelectList.Count == 0) SelectList.Add(element);
        else SelectList[0] = element;
        foreach (var other in ElmList) other.Select = other == element;
    }

    void ChooseAnother(IElementBase element)
    {
        element.Select = !SelectList.Remove(element);
        if (element.Select) SelectList.Add(element);
        var full = SelectList.Count >= SelectMax;
        foreach (var other in ElmList) other.Disable = full && !SelectList.Contains(other);
    }
}

using QvUtil;
using Frame = AeId.Sort;
using Marks = AtlasId.Sort;

/// <summary>
/// Lets the player choose how a list is sorted and filtered. All kinds share the frame with order, reset and decision;
/// each kind has an animation with its sort keys, and a filter if that shows one. The marks on the screen are the
/// choice: nothing is stored before the player decides or resets.
/// </summary>
public abstract class DialogSort<T>(Id.Ae child, params (string Name, SortUtil.eSortType Type)[] keys)
    : DialogBase<T> where T : DialogSort<T>, new()
{
    /// <summary>Fixed texts of the animations; each has some of them.</summary>
    static readonly (string Layer, Id.SYSTEM_TEXT Text)[] Labels =
    [
        ("SortText", Id.SYSTEM_TEXT.SORT_LABEL),
        ("DisplayText", Id.SYSTEM_TEXT.SORT_LABEL_DISPLAY),
        ("BasicsParameterText", Id.SYSTEM_TEXT.SORT_LABEL_PARAMETER),
        ("ParameterText", Id.SYSTEM_TEXT.SORT_LABEL_PARAMETER),
        ("FilterText", Id.SYSTEM_TEXT.FILTER_LABEL),
        ("AttributeText", Id.SYSTEM_TEXT.SORT_LABEL_ELEMENT),
        ("RerityText", Id.SYSTEM_TEXT.SORT_LABEL_RARITY),
    ];

    /// <summary>
    /// Layers of the filter buttons and their texts, one for each <see cref="SortUtil.eFilterType"/>.
    /// </summary>
    static readonly (string Button, string Text)[] Filters =
    [
        .. new[] { "Red", "Blue", "Green", "White", "Black" }.Select(color =>
            ($"PriorityColor{color}", $"PriorityColor{color}Text")),
        .. Enumerable.Range(1, 5).Select(rarity => ($"PriorityRerity{rarity}", $"PriorityRerityText{rarity}")),
    ];

    SortUtil.SortData sort_;

    /// <summary>What the animation offers.</summary>
    (Qv.AeLayer Tap, Qv.AeLayer Mark, SortUtil.eSortType Type)[] keys_;
    (Qv.AeLayer Button, int Bit)[] filters_;

    Qv.AePlayer ae_child_;

    /// <summary>The list to be sorted; set it before the dialog opens.</summary>
    public SortUtil.eList SortKind { get; set; }

    /// <summary>The player closed the dialog without a decision.</summary>
    public bool IsCancel { get; set; }

    protected bool TapClose => ae_[Frame.CloseButton].Tap;
    protected bool TapDecide => ae_[Frame.DecisionButton].Tap;
    protected bool TapReset => ae_[Frame.ResetButton].Tap;

    /// <summary>Effect of the decision; -1 for none.</summary>
    protected virtual Id.PkgSe DecideSe => Id.PkgSe.SE002_sys_decide;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.Sort, Id.Atlas.Sort);
        ae_child_ = Own(child);
    }

    public override void Init()
    {
        var texts = MasterData.TextSystem;
        ae_[Frame.UpText].String = texts[Id.SYSTEM_TEXT.SORT_ORDER_ASC];
        ae_[Frame.DownText].String = texts[Id.SYSTEM_TEXT.SORT_ORDER_DESC];
        ae_[Frame.DecisionButtonText].String = texts[Id.SYSTEM_TEXT.COMMON_DECIDE];
        ae_[Frame.ResetButtonText].String = texts[Id.SYSTEM_TEXT.SORT_RESET];
        ae_[Frame.SortPos].AePlayer = ae_child_;
        ae_child_.Play();
        foreach (var (layer, text) in Labels)
            if (ae_child_.CheckLayerName(layer)) ae_child_[layer].String = texts[text];
        foreach (var (name, type) in keys) ae_child_[name + "Text"].String = SortUtil.GetSortText(type);
        keys_ = Array.ConvertAll(keys, key =>
            (ae_child_[key.Name + "TapArea"], ae_child_["CheckButton" + key.Name], key.Type));
        filters_ = [.. Enumerable.Range(0, Filters.Length)
            .Where(bit => ae_child_.CheckLayerName(Filters[bit].Button))
            .Select(bit => (ae_child_[Filters[bit].Button], bit))];
        foreach (var (_, bit) in filters_)
            ae_child_[Filters[bit].Text].String = bit < 5 ? MasterData.Element[bit + 1] : MasterData.Rarity[bit - 4];
    }

    public override void DispIn()
    {
        sort_ = SortUtil.GetData(SortKind);
        base.DispIn();
        FlagApply();
        IsCancel = false;
    }

    public override void DispOut()
    {
        base.DispOut();
        SortKind = SortUtil.eList.None;
    }

    public override void UpdateUI()
    {
        if (Cancelled(TapClose))
        {
            IsCancel = true;
            Close();
        }
        else if (TapDecide)
        {
            if (DecideSe >= 0) Sound.Se.Play(DecideSe);
            UpdateSortData();
            SortUtil.Update(sort_);
            Close();
        }
        else if (Tapped(TapReset))
        {
            sort_.Reset();
            SortUtil.Update(sort_);
            FlagApply();
        }
        else if (Choose()) Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
    }

    /// <summary>Shows the settings.</summary>
    void FlagApply()
    {
        MarkOrder(sort_.OrderType);
        MarkKey(sort_.SortType);
        foreach (var (button, bit) in filters_) Filter(button, (sort_.Filter >> bit & 1) != 0);
    }

    /// <summary>Reads the marks. What has none keeps its value, which this dialog may not offer.</summary>
    void UpdateSortData()
    {
        if (IsOn(ae_[Frame.Check01])) sort_.OrderType = SortUtil.eOrderType.Ascending;
        if (IsOn(ae_[Frame.Check02])) sort_.OrderType = SortUtil.eOrderType.Descending;
        foreach (var (_, mark, type) in keys_)
            if (IsOn(mark)) sort_.SortType = type;
        if (filters_.Length > 0)
            sort_.Filter = filters_.Where(filter => IsFilterOn(filter.Button)).Sum(filter => 1 << filter.Bit);
    }

    /// <summary>Follows a tap on an order, a key or a filter.</summary>
    bool Choose()
    {
        if (ae_[Frame.UpTapArea].Tap) return MarkOrder(SortUtil.eOrderType.Ascending);
        if (ae_[Frame.DownTapArea].Tap) return MarkOrder(SortUtil.eOrderType.Descending);
        foreach (var (tap, _, type) in keys_)
            if (tap.Tap) return MarkKey(type);
        foreach (var (button, _) in filters_)
            if (button.Tap) return Filter(button, !IsFilterOn(button));
        return false;
    }

    bool MarkOrder(SortUtil.eOrderType order)
    {
        Check(ae_[Frame.Check01], order == SortUtil.eOrderType.Ascending);
        Check(ae_[Frame.Check02], order == SortUtil.eOrderType.Descending);
        return true;
    }

    bool MarkKey(SortUtil.eSortType chosen)
    {
        foreach (var (_, mark, type) in keys_) Check(mark, type == chosen);
        return true;
    }

    bool Filter(Qv.AeLayer button, bool on)
    {
        button.Texture = atlas_[on ? Marks.PriorityColorOn : Marks.PriorityColor];
        return true;
    }

    void Check(Qv.AeLayer mark, bool on) => mark.Texture = atlas_[on ? Marks.CheckOn : Marks.Check];

    bool IsOn(Qv.AeLayer mark) => mark.Texture == atlas_[Marks.CheckOn];

    bool IsFilterOn(Qv.AeLayer button) => button.Texture == atlas_[Marks.PriorityColorOn];
}

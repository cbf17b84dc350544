/// <summary>
/// A list of entries whose cells have buttons and, if they like, an icon of goods. Its owner calls <see cref="Load"/>,
/// <see cref="ScrollListBase{TLine}.SetArea"/> and <see cref="Show"/>; in each frame <see cref="MainUpdate"/>, after
/// which <see cref="SelectRecode"/> tells of a tap, and <see cref="ScrollViewVerticalListBase.Disp"/>; at the end
/// <see cref="Hide"/>.
/// </summary>
public abstract class RowList<TEntry> : ScrollViewVerticalListBase where TEntry : class
{
    public enum eTapState
    {
        None,
        Tap,
        Detail,
        IconTap,
    }

    /// <summary>Seconds in which the first row appears.</summary>
    protected const float EnterTime = .25f;

    /// <summary>The entries, in display order.</summary>
    public List<TEntry> RecodeDataList { get; private set; } = [];

    /// <summary>What the last scan found, and on which entry; -1 for none.</summary>
    public eTapState TapState { get; private set; }

    public int Index { get; private set; } = -1;

    /// <summary>The entry that the last <see cref="MainUpdate"/> selected; null for none.</summary>
    public TEntry? SelectRecode { get; private set; }

    /// <summary>The layers of a cell that take taps; earlier ones are asked first.</summary>
    protected abstract (int Layer, eTapState State)[] TapLayers { get; }

    /// <summary>
    /// The animation of a cell's icon and the cell's layer that carries it; null for cells without one.
    /// </summary>
    protected virtual (Id.Ae Layout, int Host)? Icon => null;

    /// <summary>Starts loading the cells; the list stays hidden.</summary>
    public void Load(Id.Ae cell, Qv.Atlas atlas)
    {
        Initialize(cell, atlas);
        SetListMovePos(0);
        Hide();
    }

    public override void Initialize(Id.Ae id, Qv.Atlas atlas)
    {
        base.Initialize(id, atlas);
        if (Icon is not { } icon) return;
        foreach (var item in LineList.SelectMany(line => line.ItemList).Where(item => item.Ae == null))
        {
            item.Atlas = [Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon)];
            item.Ae = [Loader.AePlayer.LoadAsync(icon.Layout, item.Atlas)];
        }
    }

    /// <summary>Takes the entries without copying them and scrolls to the top.</summary>
    public void SetData(List<TEntry> entries)
    {
        RecodeDataList = entries;
        CurrentItemNum = entries.Count;
        ResetScrollPosition();
    }

    /// <summary>Shows the entries from the top; the rows fade in one after the other.</summary>
    public void Show(List<TEntry> entries)
    {
        Reveal(entries);
        Enter(() => FadeIn(EnterTime, eMoveState.SLIDE));
    }

    /// <summary>Shows the entries from the top; the rows slide in from that far to the right.</summary>
    public void SlideIn(List<TEntry> entries, float distance, float seconds = EnterTime)
    {
        Reveal(entries);
        SetListMovePos(distance);
        Enter(() => MoveIn(seconds, eMoveState.SLIDE));
    }

    public void Hide()
    {
        SelectReset();
        SetAllListActive(false);
        Object.Active = false;
    }

    public void SelectReset() => SelectRecode = null;

    /// <summary>Selects the entry that was tapped, or opens the popup of its goods when its icon was.</summary>
    public override void MainUpdate()
    {
        SelectReset();
        CheckUpdate();
        if (TapState == eTapState.None) return;

        var entry = RecodeDataList[Index];
        if (TapState == eTapState.IconTap) OpenDetail(entry);
        else if (CanSelect(entry)) SelectRecode = entry;
    }

    /// <summary>Looks for a tap on any cell.</summary>
    public void CheckUpdate()
    {
        TapState = eTapState.None;
        Index = FindTouched();
    }

    public sealed override void ApplyListData(Item ui, int index)
    {
        if (index < RecodeDataList.Count) UpdateScrollIcon(RecodeDataList[index], ui);
    }

    /// <summary>Shows an entry in a cell.</summary>
    public void UpdateScrollIcon(TEntry data, Item cell)
    {
        if (Icon is { } icon)
        {
            var drawn = DrawIcon(data, cell.Ae![0], cell.Atlas![0]);
            cell.AeElement.Ae[icon.Host].AePlayer = drawn ? cell.Ae[0] : null;
        }
        Draw(data, cell.AeElement.Ae, cell.AeElement.Atlas);
    }

    /// <summary>Fills a cell, except for its icon.</summary>
    protected abstract void Draw(TEntry entry, Qv.AePlayer cell, Qv.Atlas atlas);

    /// <summary>What an entry's icon shows and its popup tells of; null for nothing.</summary>
    protected virtual Goods? GoodsOf(TEntry entry) => null;

    /// <summary>Fills the icon of a cell; false leaves the cell without one.</summary>
    protected virtual bool DrawIcon(TEntry entry, Qv.AePlayer icon, Qv.Atlas atlas)
    {
        if (GoodsOf(entry) is not { } goods) return false;
        IconUtil.SetRewardIcon(icon, atlas, goods);
        return true;
    }

    /// <summary>Whether the tap that <see cref="TapState"/> tells of selects the entry.</summary>
    protected virtual bool CanSelect(TEntry entry) => true;

    void Reveal(List<TEntry> entries)
    {
        SetData(entries);
        SetAllListActive(true);
        Object.Active = true;
    }

    protected override bool TakeTouch(Qv.AePlayer cell)
    {
        foreach (var (layer, state) in TapLayers)
        {
            if (!cell[layer].Tap) continue;
            TapState = state;
            return true;
        }
        return false;
    }

    void OpenDetail(TEntry entry)
    {
        if (GoodsOf(entry) is { } goods) DialogDetail.Open(goods.Type, goods.Id, null, goods.Quantity);
    }
}

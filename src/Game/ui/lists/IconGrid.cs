using QvUtil;
using Status = IconEntry.eStatus;

/// <summary>
/// A grid of icons of held things: single and multiple choice, the limit, greying and the long press.
/// A kind of grid only draws its cells and opens the details. The owner calls <see cref="SetStart"/> when it opens,
/// <see cref="MainUpdate"/> and Disp in each frame, <see cref="SetData"/> after a new sort and <see cref="Hide"/> when
/// it closes.
/// </summary>
public abstract class IconGrid<TEntry> : ScrollViewVerticalIconBase, IPickList where TEntry : IconEntry
{
    public enum eSelectType
    {
        /// <summary>One at most; a second tap lets go of it.</summary>
        Simple,

        /// <summary>Several, up to <see cref="SelectMaxNum"/>.</summary>
        Multiple,

        /// <summary>Nothing is chosen: a tap opens the details.</summary>
        TapDetail,
    }

    /// <summary>No layout gives a grid more height.</summary>
    const float HighestPlace = 860;

    /// <summary>Free space above and below the icons, for the marks that stick out.</summary>
    const int Rim = 12;

    const float SlideDistance = 1500;
    const float SlideSeconds = .25f;

    readonly Selection<TEntry> selection_ = new(static entry => entry.UID);

    /// <summary>The entries in display order.</summary>
    public List<TEntry> IconDataList { get; private set; } = [];

    /// <summary>The chosen entries in the order of their choice.</summary>
    public List<TEntry> SelectIconList => selection_.Picked;

    /// <summary>Entries that were locked out after the list was filled.</summary>
    public List<TEntry> DisableIconList { get; } = [];

    public eSelectType SelectType
    {
        get;
        set
        {
            field = value;
            selection_.Multiple = value == eSelectType.Multiple;
        }
    }

    /// <summary>The limit of a multiple choice.</summary>
    public int SelectMaxNum { get => selection_.Max; set => selection_.Max = value; }

    /// <summary>A multiple choice is full.</summary>
    public bool DisableFlag => selection_.IsFull;

    /// <summary>The value that the icons print.</summary>
    public IconUtil.IconParam IconParam { get; set; }

    /// <summary>The entry that took a tap in this frame; null for none.</summary>
    public TEntry? SelectIcon { get; private set; }

    /// <summary>The first one chosen; -1 for none.</summary>
    public long SelectUid => SelectIconList.Count > 0 ? SelectIconList[0].UID : -1;

    public int SelectCount => SelectIconList.Count;

    public int SelectLimit => selection_.Limit;

    public IEnumerable<long> SelectUids => SelectIconList.Select(static entry => entry.UID);

    public bool IsEmpty => IconDataList.Count == 0;

    /// <summary>Makes the cells, once, and leaves the grid hidden until <see cref="SetStart"/>.</summary>
    public override void Initialize(Id.Ae id, Qv.Atlas atlas)
    {
        // The grids of a scene are shared: a screen that loads must not hide the one that another screen still shows.
        if (LineList.Count > 0) return;
        base.Initialize(id, atlas);
        SetListMovePos(SlideDistance);
        Hide();
    }

    /// <summary>Shows the entries in the place of a layer, so many in a row; the rows slide in.</summary>
    public void SetStart(List<TEntry> data_list, int disp_num, Qv.AeLayer? layer)
    {
        DispLineItemNum = disp_num;
        if (layer != null) SetArea(layer);
        SetData(data_list);
        Object.Active = true;
        SetAllListActive(true);
        Enter(() => MoveIn(SlideSeconds, eMoveState.SLIDE));
    }

    /// <summary>
    /// Replaces the entries and scrolls to the top. What is still listed stays chosen, in its order;
    /// entries that come with the status Select follow, as far as there is room.
    /// </summary>
    public virtual void SetData(List<TEntry> data_list)
    {
        IconDataList = data_list;
        DisableIconList.Clear();
        SelectIconList.AddRange(data_list.Where(static entry => entry.Status == Status.Select));
        selection_.Keep(data_list.FindAll(static entry => entry.Status != Status.Disable));
        CurrentItemNum = data_list.Count;
        ResetScrollPosition();
        Refresh();
    }

    /// <summary>Chooses exactly these, in this order, as far as they are listed.</summary>
    public void Pick(IEnumerable<long> uids)
    {
        var entries = uids.Select(Find).OfType<TEntry>().Where(static entry => entry.Status != Status.Disable).ToArray();
        SelectIconList.Clear();
        SelectIconList.AddRange(entries);
        selection_.Keep(IconDataList);
        Refresh();
    }

    /// <summary>For a list that opens: brings the first one chosen into view.</summary>
    public void RevealChoice()
    {
        if (SelectCount > 0) Reveal(IconDataList.IndexOf(SelectIconList[0]));
    }

    /// <summary>Undoes every choice; what is locked out stays so.</summary>
    public void Deselection()
    {
        SelectIconList.Clear();
        Refresh();
    }

    /// <summary>Undoes every choice and enables every entry.</summary>
    public virtual void SelectReset()
    {
        DisableIconList.Clear();
        foreach (var entry in IconDataList) entry.Status = Status.Enabled;
        Deselection();
    }

    /// <summary>The owner closes: nothing is chosen, shown or scrolled any more.</summary>
    public virtual void Hide()
    {
        SetAllListActive(false);
        SelectReset();
        Object.Active = false;
    }

    /// <summary>Forgets the choice without drawing; for an owner that is deleted.</summary>
    public virtual void Clear()
    {
        SelectIconList.Clear();
        DisableIconList.Clear();
    }

    public override void TerminateDerived()
    {
        Clear();
        IconDataList = [];
    }

    /// <summary>Answers taps and long presses on the cells.</summary>
    public override void MainUpdate()
    {
        SelectIcon = null;
        CheckUpdate();
        if (TapState == eTapState.None) return;
        var entry = IconDataList[Index];
        if (TapState == eTapState.Tap && entry.IsGrey) return;
        if (TapState == eTapState.Tap) SelectIcon = entry;
        if (TapState == eTapState.LongTap || SelectType == eSelectType.TapDetail) OpenDetail(entry);
        else selection_.Toggle(entry);
        // Also after opening the details, which takes the new mark away.
        Refresh();
    }

    public override void ApplyListData(Item ui, int index)
    {
        if (index >= IconDataList.Count) return;
        var entry = IconDataList[index];
        UpdateStatus(entry);
        UpdateScrollIcon(entry, ui);
        if (entry.IsGrey) ui.AeElement.FastIn();
    }

    /// <summary>Draws an entry into a cell, with its frame or its grey cover.</summary>
    public abstract void UpdateScrollIcon(TEntry data, Item item);

    /// <summary>The scene's grid with these cells, which start loading at its first use.</summary>
    protected static T OfScene<T>(Id.Ae cell, Id.Atlas atlas, int columns, float span) where T : IconGrid<TEntry>, new()
    {
        var rows = (int)MathF.Ceiling(HighestPlace / span) + 1;
        var grid = SceneLists.Vertical<T>($"{typeof(T).Name}.{cell}", rows, columns, new(span, span));
        grid.PaddingTop = grid.PaddingBottom = Rim;
        grid.Initialize(cell, Loader.Atlas.LoadAsync(atlas));
        return grid;
    }

    /// <summary>Opens the details of an entry.</summary>
    protected abstract void OpenDetail(TEntry entry);

    protected TEntry? Find(long uid) => IconDataList.Find(entry => entry.UID == uid);

    /// <summary>Drops an entry from the choice and greys it, or enables one that was locked out so.</summary>
    protected void LockOut(TEntry entry, bool locked)
    {
        if (locked == DisableIconList.Contains(entry)) return;
        if (locked)
        {
            selection_.Remove(entry);
            DisableIconList.Add(entry);
        }
        else DisableIconList.Remove(entry);
        entry.Status = locked ? Status.Disable : Status.Enabled;
    }

    /// <summary>Brings the status of every entry and the cells in view up to date.</summary>
    protected void Refresh()
    {
        foreach (var entry in IconDataList) UpdateStatus(entry);
        ApplyData();
    }

    void UpdateStatus(TEntry entry)
    {
        if (entry.Status == Status.Disable) return;
        if (selection_.Contains(entry)) entry.Status = Status.Select;
        else entry.Status = selection_.IsFull ? Status.SelectMaxDisable : Status.Enabled;
    }
}

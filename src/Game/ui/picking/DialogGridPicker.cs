using QvUtil;

/// <summary>
/// A picker whose list is an icon grid. A kind of picker only names its grid and says what it offers.
/// </summary>
public abstract class DialogGridPicker<T, TGrid, TEntry>(
    Id.Atlas room_atlas, int room_sprite, Id.SYSTEM_TEXT empty_text)
    : DialogPicker<T>(room_atlas, room_sprite, empty_text)
    where T : DialogGridPicker<T, TGrid, TEntry>, new()
    where TGrid : IconGrid<TEntry>
    where TEntry : IconEntry
{
    protected TGrid Grid { get; private set; }

    protected sealed override IPickList List => Grid;

    public override bool Ready => base.Ready && Grid.Ready;

    public override void Load()
    {
        base.Load();
        Grid = LoadGrid();
    }

    public override void DispOut()
    {
        base.DispOut();
        Grid.Hide();
    }

    public override void Disp()
    {
        base.Disp();
        if (IsMain || IsFading) Grid.Disp();
    }

    protected abstract TGrid LoadGrid();

    /// <summary>What can be chosen, in that order.</summary>
    protected abstract List<TEntry> Entries(SortUtil.SortData sort);

    protected override void Fill(SortUtil.SortData sort, bool first)
    {
        Grid.IconParam = SortUtil.GetIconParam(sort.SortType);
        if (!first)
        {
            Grid.SetData(Entries(sort));
            return;
        }
        Grid.SetStart(Entries(sort), Grid.MaxRawNum, Frame.ListArea);
        Grid.Pick(SelectUids);
        Grid.RevealChoice();
    }

    protected override void UpdateList() => Grid.MainUpdate();
}

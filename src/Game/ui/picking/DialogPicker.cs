using QvUtil;

/// <summary>
/// A dialog on the layout SelectScreen in which held things are chosen. The caller fills <see cref="SelectUids"/>,
/// opens it, and reads <see cref="Cancel"/> and <see cref="SelectUids"/> at its end.
/// </summary>
/// <param name="room_atlas">With <paramref name="room_sprite"/> the room that stands behind the list.</param>
public abstract class DialogPicker<T>(Id.Atlas room_atlas, int room_sprite, Id.SYSTEM_TEXT empty_text) : DialogBase<T>
    where T : DialogPicker<T>, new()
{
    Qv.Atlas room_;
    bool filled_;

    /// <summary>
    /// At the opening what is chosen already; after a decision what was chosen, those from before first.
    /// </summary>
    public List<long> SelectUids { get; } = [];

    /// <summary>It was left by its back button.</summary>
    public bool Cancel { get; private set; }

    protected PickerFrame Frame { get; private set; }

    protected abstract IPickList List { get; }

    /// <summary>Whose sort settings order the list.</summary>
    protected abstract SortUtil.eList SortList { get; }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.SelectScreen, Id.Atlas.SelectScreen);
        room_ = Own(Loader.Atlas.LoadAsync(room_atlas));
    }

    public override void Init()
    {
        Frame = new(ae_, atlas_, List, empty_text);
        Frame.SetBackground(room_[room_sprite]);
    }

    /// <summary>A picker sets the mode and limit of its list before it calls this one.</summary>
    public override void DispIn()
    {
        base.DispIn();
        Cancel = false;
        filled_ = false;
        Frame.Begin(SortList, SelectUids.Count, sort => Fill(sort, first: !filled_));
    }

    public override void UpdateUI()
    {
        if (!filled_)
        {
            Frame.Fill();
            filled_ = true;
        }
        UpdateList();
        var button = Frame.Update();
        if (button == PickerFrame.Button.None) return;
        Cancel = button == PickerFrame.Button.Back;
        if (!Cancel) TakeChoice();
        Close();
    }

    /// <summary>
    /// Gives the list its entries. The first time it slides in, with <see cref="SelectUids"/> chosen.
    /// </summary>
    protected abstract void Fill(SortUtil.SortData sort, bool first);

    /// <summary>Lets the list answer touches.</summary>
    protected abstract void UpdateList();

    /// <summary>Writes the list's choice into <see cref="SelectUids"/>.</summary>
    protected virtual void TakeChoice()
    {
        long[] chosen = [.. SelectUids.Intersect(List.SelectUids).Union(List.SelectUids)];
        SelectUids.Clear();
        SelectUids.AddRange(chosen);
    }
}

/// <summary>Picks the stack of arms that lies on the anvil.</summary>
public sealed class DialogArmsMix() : DialogGridPicker<DialogArmsMix, ScrollItemIcon, ScrollItemIcon.IconData>(
    Id.Atlas.ArmsScene, AtlasId.ArmsScene.ArmsTopBg, Id.SYSTEM_TEXT.COMMON_EMPTY)
{
    /// <summary>
    /// At the opening the stack that is chosen already, after a decision the chosen one; -1 for none.
    /// </summary>
    public long SelectUid
    {
        get => SelectUids.FirstOrDefault(-1);
        set
        {
            SelectUids.Clear();
            if (value > 0) SelectUids.Add(value);
        }
    }

    /// <summary>It was closed by its decide button.</summary>
    public bool Decide => !Cancel;

    protected override SortUtil.eList SortList => SortUtil.eList.ArmsMix;

    public override void Init()
    {
        base.Init();
        Frame.SetTitle(AtlasId.SelectScreen.TitleArmsSelect);
    }

    protected override ScrollItemIcon LoadGrid() => ScrollItemIcon.Large();

    protected override List<ScrollItemIcon.IconData> Entries(SortUtil.SortData sort) => UIArmsList.Entries(sort);

    /// <summary>A new sort with nothing chosen goes back to the stack on the anvil.</summary>
    protected override void Fill(SortUtil.SortData sort, bool first)
    {
        base.Fill(sort, first);
        if (Grid.SelectCount == 0) Grid.Pick(SelectUids);
    }
}

using QvUtil;
using Layers = AeId.ArmsList;

/// <summary>The arms held, the values of the chosen stack, and the way to the forge.</summary>
public sealed class UIArmsList : UIBaseHome
{
    const SortUtil.eList SortList = SortUtil.eList.ArmsList;
    const int Columns = 4;

    /// <summary>Layers that only the arms picker of a team uses.</summary>
    static readonly int[] picker_layers_ =
        [Layers.DecisionButton, Layers.DecisionButtonText, Layers.OrganizationTitle, Layers.ReturnButton];

    ScrollItemIcon grid_;
    ArmsPanel panel_;

    /// <summary>
    /// The chosen stack, with which the forge opens too; -1 for none. A uid that isn't held counts as none.
    /// </summary>
    public static long SelectUID { get; set; } = -1;

    public override bool Ready => base.Ready && grid_.Ready;

    /// <summary>An entry for each stack held, in that order.</summary>
    public static List<ScrollItemIcon.IconData> Entries(SortUtil.SortData sort) =>
        [.. SortUtil.ArmsSort(sort).Select(static arms => new ScrollItemIcon.IconData(arms.UID, Id.ITEM_TYPES.ARMS))];

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.ArmsList, Id.Atlas.ArmsScene);
        panel_ = Own(new ArmsPanel(ae_));
        grid_ = ScrollItemIcon.Small();
    }

    public override void Init()
    {
        ae_.SetVisible(picker_layers_, false);
    }

    public override void DispIn()
    {
        base.DispIn();
        var entries = SortedEntries();
        if (!UserData.Arms.ContainsKey(SelectUID)) SelectUID = entries.FirstOrDefault()?.UID ?? -1;
        ae_.UpdatePos();
        grid_.SelectType = ScrollItemIcon.eSelectType.Simple;
        grid_.SetStart(entries, Columns, ae_[Layers.ArmsIconListPos]);
        grid_.Pick([SelectUID]);
        grid_.RevealChoice();
        panel_.Show(SelectUID);
    }

    public override void UpdateUI()
    {
        if (Loader.System.Loading) return;
        grid_.MainUpdate();
        if (grid_.SelectUid != SelectUID)
        {
            SelectUID = grid_.SelectUid;
            panel_.Show(SelectUID);
        }
        if (Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
        else if (Tapped(Layers.ArmsStrengthenButton)) ChangeSubScene(Home.SubScene.ArmsMix);
        else if (Tapped(Layers.SortButton)) SortUtil.Ask(SortList, OnSorted);
    }

    public override void DispOut()
    {
        base.DispOut();
        grid_.Hide();
    }

    public override void Disp()
    {
        base.Disp();
        if (Ready) grid_.Disp();
    }

    void OnSorted() => grid_.SetData(SortedEntries());

    /// <summary>Also shows the sort key, on its button and as the value on the icons.</summary>
    List<ScrollItemIcon.IconData> SortedEntries()
    {
        var sort = SortUtil.GetData(SortList);
        ae_[Layers.SortButtonText].String = SortUtil.GetSortText(sort.SortType);
        grid_.IconParam = SortUtil.GetIconParam(sort.SortType);
        return Entries(sort);
    }
}

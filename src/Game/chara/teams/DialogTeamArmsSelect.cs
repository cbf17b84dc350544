using Layers = AeId.ArmsList;

/// <summary>Picks the arms of one slot of a team. Deciding with nothing chosen empties the slot.</summary>
public sealed class DialogTeamArmsSelect : DialogBase<DialogTeamArmsSelect>
{
    const SortUtil.eList SortList = SortUtil.eList.ArmsTeam;
    const int Columns = 4;

    ScrollItemIcon icon_list_;
    ArmsPanel panel_;

    /// <summary>What the slot held at the opening; it stays on offer after the player has let go of it.</summary>
    long slot_uid_;

    bool filled_;

    /// <summary>At the opening what the slot holds, after a decision the choice; -1 for nothing.</summary>
    public long SelectUID { get; set; } = -1;

    /// <summary>The team; the arms of its other slots are not offered.</summary>
    public long DeckUid { get; set; } = -1;

    /// <summary>It was left by its back button, or for the forge.</summary>
    public bool IsCancel { get; private set; }

    public override bool Ready => base.Ready && icon_list_.Ready;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.ArmsList, Id.Atlas.ArmsScene);
        panel_ = Own(new ArmsPanel(ae_));
        icon_list_ = ScrollItemIcon.Small();
    }

    public override void Init()
    {
        ae_[Layers.ArmsListTitle].Visible = false;
        ae_[Layers.OrganizationBgPos].Texture = atlas_[AtlasId.ArmsScene.ArmsTopBg];
        Label(Layers.DecisionButtonText, Id.SYSTEM_TEXT.COMMON_DECIDE);
    }

    public override void DispIn()
    {
        base.DispIn();
        IsCancel = true;
        filled_ = false;
        slot_uid_ = SelectUID;
        panel_.Show(SelectUID);
        ae_[Layers.SortButtonText].String = SortUtil.GetSortText(SortUtil.GetData(SortList).SortType);
    }

    public override void UpdateUI()
    {
        if (!filled_) Fill();
        icon_list_.MainUpdate();
        if (icon_list_.SelectUid != SelectUID)
        {
            SelectUID = icon_list_.SelectUid;
            panel_.Show(SelectUID);
        }

        if (Tapped(Layers.DecisionButton))
        {
            IsCancel = false;
            Close();
        }
        else if (Cancelled(Layers.ReturnButton)) Close();
        else if (Tapped(Layers.SortButton)) SortUtil.Ask(SortList, Fill);
        else if (Tapped(Layers.ArmsStrengthenButton))
        {
            UIArmsList.SelectUID = SelectUID;
            TeamJump.To(Home.SubScene.ArmsMix);
            Close();
        }
    }

    public override void DispOut()
    {
        base.DispOut();
        icon_list_.Hide();
    }

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        ae_.Disp();
        if (filled_) icon_list_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    void Fill()
    {
        var sort = SortUtil.GetData(SortList);
        var taken = UserData.Deck[DeckUid].ArmsUIDs;
        var entries = UIArmsList.Entries(sort)
            .Where(arms => arms.UID == slot_uid_ || !taken.Contains(arms.UID))
            .OrderByDescending(arms => arms.UID == SelectUID)
            .ToList();
        ae_[Layers.SortButtonText].String = SortUtil.GetSortText(sort.SortType);
        icon_list_.SelectType = ScrollItemIcon.eSelectType.Simple;
        icon_list_.IconParam = SortUtil.GetIconParam(sort.SortType);
        if (filled_) icon_list_.SetData(entries);
        else icon_list_.SetStart(entries, Columns, ae_[Layers.ArmsIconListPos]);
        icon_list_.Pick([SelectUID]);
        filled_ = true;
    }
}

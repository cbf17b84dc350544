/*
 * Lists the goods of one reward and, when there is exactly one row, also shows it as a large
 * picture on a stage. Open turns the reward into rows before it opens the dialog, because DispIn
 * picks the layout from their count. DispLoop then hands the same rows to the list, and UpdateUI
 * serves either the list or the close button.
 */
using QvUtil;
using Icon = AeId.MaterialIcon;
using Layers = AeId.DialogChallengePre;

/// <summary>Shows the goods that an action gave. The caller has put them into the holdings already.</summary>
public sealed class DialogReward : RowListDialog<DialogReward, ScrollRewardList, ScrollRewardList.RecodeData>
{
    static readonly int[] StageLayers =
        [Layers.Stage, Layers.Shine, Layers.Light, Layers.Sparks, Layers.Tray, Layers.SingleIcon, Layers.SingleStars];

    Qv.Atlas icon_atlas_;
    Qv.AePlayer icon_ae_;
    List<ScrollRewardList.RecodeData> recode_list_ = [];

    public static void Open(Network.Api.CommonReceiveResultData? rewards, Action? on_end)
    {
        Instance.Setting(rewards);
        StaticOpen(on_end);
    }

    /// <summary>
    /// A null reward gives an empty list, since Rows treats missing records as none.
    /// </summary>
    public void Setting(Network.Api.CommonReceiveResultData? rewards) => recode_list_ = ScrollRewardList.Rows(rewards);

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.DialogChallengePre, Id.Atlas.Dialog);
        LoadList(Layers.ItemListPos, Id.Ae.DialogItemList, rows: 5, rowHeight: 196);
        icon_atlas_ = Own(Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
        icon_ae_ = Own(Loader.AePlayer.LoadAsync(Id.Ae.MaterialIcon, icon_atlas_));
    }

    public override void Init()
    {
        Label(Layers.MainText, Id.SYSTEM_TEXT.GAME_REWARD_GET);
        Label(Layers.PreButtonText, Id.SYSTEM_TEXT.COMMON_CONFIRM);
        ae_[Layers.SingleIcon].AePlayer = icon_ae_;
    }

    public override void DispIn()
    {
        base.DispIn();
        // Only a count of 1 uses the stage; with 0 or several rows the stage layers are hidden and
        // the first row is never read.
        var single = recode_list_.Count == 1;
        ListArea = single ? Layers.SingleListPos : Layers.ItemListPos;
        ae_.SetVisible(StageLayers, single);
        if (single) ShowOnStage(recode_list_[0]);
    }

    public override void DispLoop()
    {
        base.DispLoop();
        ShowList(recode_list_);
    }

    public override void UpdateUI()
    {
        // While the list is pushed the button is not tested, so one call cannot both move the list
        // and close the dialog.
        if (ListPushed) list_.MainUpdate();
        else if (Cancelled(Layers.PreButton)) Close();
    }

    /// <summary>Only the picture: its row tells the name and the amount.</summary>
    void ShowOnStage(ScrollRewardList.RecodeData thing)
    {
        IconUtil.SetRewardIcon(icon_ae_, icon_atlas_, thing.ItemType, thing.ID, thing.Quantity);
        // Comes after SetRewardIcon, so that this call has the last word on these four layers.
        icon_ae_.SetVisible([Icon.Plate, Icon.Frame, Icon.Star, Icon.Text], false);
        // Only sake is looked up for a rarity; other goods write "", which removes stars left from
        // an earlier showing.
        ae_[Layers.SingleStars].String = thing.ItemType == Id.ITEM_TYPES.SAKE
            ? MasterData.Rarity[(int)MasterData.Sake[thing.ID].rarity]
            : "";
    }
}

using Layers = AeId.DialogChallengePre;

/// <summary>Shows the goods that an action gave. The caller has put them into the holdings already.</summary>
public sealed class DialogReward : RowListDialog<DialogReward, ScrollRewardList, ScrollRewardList.RecodeData>
{
    public enum eStep
    {
        None,
        Start,
        Main,
    }

    eStep step_;
    List<ScrollRewardList.RecodeData> recode_list_ = [];

    public static void Open(Network.Api.CommonReceiveResultData? rewards, Action? on_end)
    {
        Instance.Setting(rewards);
        StaticOpen(on_end);
    }

    public void Setting(Network.Api.CommonReceiveResultData? rewards) => recode_list_ = ScrollRewardList.Rows(rewards);

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.DialogChallengePre, Id.Atlas.Dialog);
        LoadList(Layers.ItemListPos, Id.Ae.DialogItemList, rows: 5, rowHeight: 196);
    }

    public override void Init()
    {
        Label(Layers.MainText, Id.SYSTEM_TEXT.GAME_REWARD_GET);
        Label(Layers.PreButtonText, Id.SYSTEM_TEXT.COMMON_CONFIRM);
    }

    public override void DispIn()
    {
        base.DispIn();
        step_ = eStep.Start;
    }

    public override void UpdateUI()
    {
        switch (step_)
        {
            case eStep.Start:
                ShowList(recode_list_);
                step_ = eStep.Main;
                break;
            case eStep.Main when ListPushed:
                list_.MainUpdate();
                break;
            case eStep.Main when Cancelled(Layers.PreButton):
                step_ = eStep.None;
                Close();
                break;
        }
    }
}

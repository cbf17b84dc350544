using Layers = AeId.DialogChallengePre;

/// <summary>Shows the goods that an action gave. The caller has put them into the holdings already.</summary>
public sealed class DialogReward : DialogBase<DialogReward>
{
    public enum eStep
    {
        None,
        Start,
        Main,
    }

    eStep step_;
    ScrollRewardList? reward_list_;
    List<ScrollRewardList.RecodeData> recode_list_ = [];

    public override bool Ready => base.Ready && reward_list_ is { Ready: true };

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
        reward_list_ = SceneLists.Vertical<ScrollRewardList>(nameof(ScrollRewardList), 4, 1, new(860, 196));
        reward_list_.Load(Id.Ae.DialogItemList, atlas_);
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
                reward_list_.SetArea(ae_[Layers.ItemListPos]);
                reward_list_.Show(recode_list_);
                step_ = eStep.Main;
                break;
            case eStep.Main when ae_[Layers.ItemListPos].Push:
                reward_list_.MainUpdate();
                break;
            case eStep.Main when Cancelled(Layers.PreButton):
                Close();
                break;
        }
    }

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN3);
        ae_.Disp();
        reward_list_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public override void DispOut()
    {
        base.DispOut();
        step_ = eStep.None;
        reward_list_.Hide();
    }

    public override void Delete()
    {
        base.Delete();
        reward_list_?.Delete();
    }
}

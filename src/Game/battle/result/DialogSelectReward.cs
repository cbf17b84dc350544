/*
 * Walks the player through opening the reward boxes. Setup hands over the rewards before DispIn
 * deals them out to the boxes and counts them. UpdateUI then opens the free boxes but one, waits
 * for the network and reads taps in Idle. Each opening goes through OpenBox, whose reply updates
 * UserData, marks the reward as received, raises opened_count_ and calls Refresh. That count
 * decides whether a pick is free, what the next one costs and when the dialog is done, so it
 * changes nowhere else after DispIn.
 */
using Network;
using QvUtil;
using Layers = AeId.ResultSelect;
using Sprites = AtlasId.Result;
using Text = Id.SYSTEM_TEXT;

/// <summary>
/// The reward boxes of a won battle. The first free ones open by themselves, the player picks the last free one,
/// and may buy the others with premium currency or with an item.
/// </summary>
public sealed class DialogSelectReward : UIBase
{
    /// <summary>
    /// None also serves as a pause: while a detail window, the web view or the currency question is
    /// open, no tap is read until Resume goes back to Idle. It is the end state too, once IsNext is
    /// set.
    /// </summary>
    public enum State
    {
        None,
        FirstOpen,
        Wait,
        Idle,
    }

    static readonly int[] CHANGE_LAYER =
        [Layers.ChangeButton, Layers.ChangeCheckBox, Layers.ChangeCurrencyIcon, Layers.ChangeButtonText];

    readonly RewardBox[] boxes_ = new RewardBox[RewardBox.Count];
    Api.CommonExtraRewardData[] rewards_ = [];
    Qv.AePlayer title_;
    /// <summary>
    /// The last box the player picked. It stays null if the boxes were all open on arrival, so the
    /// dialog then waits for the next button.
    /// </summary>
    RewardBox? selected_;
    State state_;
    int opened_count_, box_count_, free_count_;
    bool pay_currency_;

    /// <summary>True once the player goes on or every box is open.</summary>
    public bool IsNext { get; private set; }

    public bool IsTutorialIdle => state_ == State.Idle;
    public bool IsTutorialFirstSelect => IsTutorialIdle && opened_count_ == free_count_;

    /// <summary>True once the free boxes are open and the player may go on.</summary>
    public bool IsTutorialNext { get; private set; }

    static ItemData? PickItem => UserData.Item.GetByMasterId(MasterData.Constants[Id.CONSTANTS.REWARD_SELECT_ITEM]);

    bool FreePickLeft => opened_count_ < free_count_;

    /// <summary>
    /// Waits for the effect of the last box to end, so the player sees its reward before the dialog
    /// goes on.
    /// </summary>
    bool LastBoxHasOpened => opened_count_ == box_count_ && selected_ is { IsOpening: false };

    /// <summary>The price of the next box. It depends on how many are open already, not on the box.</summary>
    MasterRewardSelectCost.Items NextPrice => MasterData.RewardSelectCost[opened_count_ + 1];

    /// <summary>
    /// Keeps the array itself, so the rcvd flags that OpenBox sets also show in the caller's
    /// records. DialogResult.Setup selects by that flag.
    /// </summary>
    public void Setup(Api.CommonExtraRewardData[] rewards) => rewards_ = rewards;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.ResultSelect, Id.Atlas.Result);
        title_ = Own(Id.Ae.ResultSelectTitle);
        var icon_atlas = Own(Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
        for (var i = 0; i < boxes_.Length; i++)
        {
            var icon = Own(Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmallName192, icon_atlas));
            boxes_[i] = new(i, ae_, icon, icon_atlas, Own(Id.Ae.ResultOpenEF));
        }
    }

    public override void Init()
    {
        Label(Layers.SelectText, Text.BATTLE_RESULT_SELECT_REWARD);
        Label(Layers.ChangeButtonText, Text.BATTLE_RESULT_REWARD_COST_CHANGE);
        Label(Layers.NextButtonText, Text.BATTLE_RESULT_NEXT);
    }

    public override void DispIn()
    {
        ae_.Play(Layers.In, Layers.Loop);
        title_.Play(AeId.ResultSelectTitle.Loop1);
        ae_[Layers.QuestionButton].Active = UserData.Tutorial.FirstEnd;
        pay_currency_ = SaveLoad.Data.SelectRewardCheck;

        foreach (var (i, box) in boxes_.Index()) box.Show(rewards_.ElementAtOrDefault(i));
        // Capped by the price table, since NextPrice needs a row for each opening: 6 rewards with
        // 4 rows give 4, and after the fourth no box is offered.
        box_count_ = Math.Min(MasterData.RewardSelectCost.Count, boxes_.Count(box => box.Reward != null));
        free_count_ = Math.Min(MasterData.RewardSelectCost.FreeCount(), box_count_);
        // Counts what was received earlier, so a return to a half-finished choice continues from
        // there.
        opened_count_ = boxes_.Count(box => box.Reward is { rcvd: true });
        Refresh();

        if (!FreePickLeft) AskForMore();
        state_ = FreePickLeft ? State.FirstOpen : State.Idle;
    }

    public override void DispOut()
    {
        base.DispOut();
        title_.Stop();
    }

    public override void UpdateUI()
    {
        switch (state_)
        {
            // Waits until the boxes have come to rest, because their effects play where they stand.
            case State.FirstOpen when ae_.Frame >= ae_.GetMarkerData(Layers.Loop).StartFrame:
                // Leaves the last free box to the player: with 3 free and none open, boxes 0 and 1
                // open here. The uid 0 means that no item is spent.
                for (var i = opened_count_; i < free_count_ - 1; i++) OpenBox(boxes_[i], 0);
                state_ = State.Wait;
                break;
            case State.Wait when !Network.System.Active:
                // Equal just after the last free pick. With 3 free, the count is 2 after the
                // automatic openings, 3 after the pick and 4 after a purchase, which therefore
                // doesn't play the change of title again.
                if (opened_count_ == free_count_) AskForMore();
                state_ = State.Idle;
                break;
            case State.Idle:
                UpdateIdle();
                break;
        }
        // Whoever still clicks the fight away would else take one before seeing that there is a choice.
        var locked = Array.Exists(boxes_, static box => box.IsOpening);
        // Runs in any state, so a burst goes on while requests are out.
        foreach (var box in boxes_) box.Update(locked);
    }

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        ae_.Disp();
        title_.Disp();
        foreach (var box in boxes_) box.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    void UpdateIdle()
    {
        if (Tapped(Layers.QuestionButton)) ShowOdds();
        else if (Tapped(Layers.NextButton) || LastBoxHasOpened)
        {
            IsNext = true;
            state_ = State.None;
        }
        else if (Tapped(Layers.ChangeButton))
        {
            SaveLoad.Data.SelectRewardCheck = pay_currency_ = !pay_currency_;
            SaveLoad.Save();
            Refresh();
        }
        else if (Array.Find(boxes_, static box => box.Tap) is { } chosen)
        {
            Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
            Buy(chosen);
        }
        else if (Array.Find(boxes_, static box => box.LongTap) is { } held)
        {
            state_ = State.None;
            DialogDetail.OpenByQuestReward(held.Reward!.rid, Resume);
        }
    }

    void ShowOdds()
    {
        state_ = State.None;
        var page = MasterData.TextSystem.Format(Text.URL_QUEST_PROBABILITY, UserData.Battle.QuestID);
        DialogWebView.OpenWebView(page, MasterData.TextSystem[Text.URL_QUEST_PROBABILITY_TITLE], Resume);
    }

    void Resume()
    {
        Refresh();
        state_ = State.Idle;
    }

    void AskForMore()
    {
        Label(Layers.SelectText, Text.BATTLE_RESULT_SELECT_ADD_REWARD);
        title_.Play(AeId.ResultSelectTitle.Change, AeId.ResultSelectTitle.Loop2);
    }

    void Buy(RewardBox box)
    {
        // Only currency is checked here. A box offered for more items than the player has takes no
        // tap, so PickItem isn't null when its UID is read below.
        if (pay_currency_ && UserData.Player.Currency < NextPrice.currency)
        {
            state_ = State.None;
            CurrencyShortage.Ask(Resume);
            return;
        }
        selected_ = box;
        OpenBox(box, FreePickLeft || pay_currency_ ? 0 : PickItem!.UID);
        state_ = State.Wait;
    }

    void OpenBox(RewardBox box, long item_uid)
    {
        // Starts the effect before the request, so the box reacts at once. Its reward appears by
        // the frames of the effect, not by the reply.
        box.Burst();
        var request = new ApiBattleSelectReward(UserData.Battle.BattleLogID, box.Reward!.uid, item_uid);
        WebUtility.Connect(request, _ =>
        {
            var result = request.Result;
            UserData.Player.SetCurrency(result.currency);
            if (result.item != null) UserData.Item.SetData(result.item);
            GameUtil.AddItemData(result.reward);
            var step = item_uid == 0 ? Id.TUTORIAL_FLAGS.BATTLE_RESULT_02 : Id.TUTORIAL_FLAGS.BATTLE_RESULT_03;
            if (!UserData.Tutorial.FirstEnd) UserData.Tutorial.Complete((int)step);
            // The flag and the count must change before Refresh, which reads them to withdraw this
            // box and price the next.
            box.Reward.rcvd = true;
            opened_count_++;
            Refresh();
        });
    }

    void Refresh()
    {
        Label(Layers.CountText, Text.COMMON_FRACTION, opened_count_, box_count_);
        ae_[Layers.CurrencyHaveNum].Number = UserData.Player.DispCurrency;
        ae_[Layers.BillHaveNum].Number = PickItem?.DispQuantity ?? 0;

        var buying = !FreePickLeft;
        IsTutorialNext = buying;
        // The next button stays locked until the free picks are used up, so none is lost.
        ae_.Allow(Layers.NextButton, Layers.NextButtonBlack, buying);
        ae_[Layers.CurrencyBaseSelect].Visible = buying && pay_currency_;
        ae_[Layers.BillBaseSelect].Visible = buying && !pay_currency_;
        ae_[Layers.ChangeCheckBox].Texture = atlas_[pay_currency_ ? Sprites.CheckBoxOn : Sprites.CheckBox];
        ae_.SetVisible(CHANGE_LAYER, buying && UserData.Tutorial.FirstEnd);

        foreach (var (i, box) in boxes_.Index())
        {
            // The same bound as in UpdateUI: with 3 free, boxes 0 and 1 get no button, and the
            // others can take the free pick.
            var opens_by_itself = i < free_count_ - 1;
            if (opens_by_itself || !box.IsClosed || opened_count_ >= box_count_) box.HideOffer();
            else Offer(box);
        }
    }

    void Offer(RewardBox box)
    {
        var texts = MasterData.TextSystem;
        if (FreePickLeft) box.Offer(texts[Text.BATTLE_RESULT_GET], null);
        else if (pay_currency_) box.Offer(texts[Text.COMMON_MUL] + NextPrice.currency, atlas_[Sprites.CurrencyIcon]);
        else OfferForItem(box);
    }

    void OfferForItem(RewardBox box)
    {
        var texts = MasterData.TextSystem;
        // Without the item the comparison with null gives false, so the button turns grey, the
        // price red, and the box takes no tap.
        var affordable = PickItem?.Quantity >= NextPrice.item;
        var price = texts[Text.COMMON_MUL] + NextPrice.item;
        var caption = affordable ? price : texts.Format(Text.COMMON_RED, price);
        var button = atlas_[affordable ? Sprites.ButtonMatcha_260x88 : Sprites.ButtonGray_260x88];
        box.Offer(caption, atlas_[Sprites.BillIcon], button, affordable);
    }
}

/*
 * Runs the result screen as a chain of states. Setup must come first, since Init and DispIn read
 * the reply and the quest it stores. DispIn then fills the screen from the reply and the old
 * holdings in UserData. UpdateUI moves on from loading through the gauges, the rank celebration
 * and the first-clear reward to Idle, passing over a celebration that isn't due. In Idle the taps
 * are read, and the choice is left in IsNext or IsRetry for the owner to read.
 */
using Network;
using QvUtil;
using Layers = AeId.ResultLast;
using RankUp = AeId.ResultPlayerLVUP;
using Text = Id.SYSTEM_TEXT;

/// <summary>
/// The last screen of a won battle: experience, rewards, and the choice to go on or to try again. The holdings are
/// still the old ones, so that it can show the change to the reply.
/// </summary>
public sealed partial class DialogResult : UIBase
{
    /// <summary>
    /// UpdateUI has no case for None, so nothing moves before DispIn sets Load. PlayerLvUp and the
    /// two FirstReward states are entered only when there is something to celebrate.
    /// </summary>
    public enum State
    {
        None,
        Load,
        GaugeUpdate,
        PlayerLvUp,
        FirstReward,
        FirstRewardEnd,
        Idle,
    }

    public const int ITEM_DISP_MAX = 8;
    public const float ITEM_ICON_WIDTH = 222;

    static readonly int[] FIRST_REWARD_LAYER =
    [
        Layers.FirstRewardItem, Layers.FirstRewardItemIconPos, Layers.FirstRewardItemLight,
        Layers.FirstRewardItemLine, Layers.FirstRewardItemLineL, Layers.FirstRewardItemLineR,
    ];

    static readonly int[] RETRY_LAYER =
    [
        Layers.RetryButton, Layers.RetryButtonText, Layers.StaminaIcon, Layers.StaminaNum,
        Layers.StaminaPlate, Layers.StaminaRedNum, Layers.StaminaText,
    ];

    static readonly int[] DECK_UP_LAYER =
        [RankUp.DeckUP, RankUp.DeckUP_BG, RankUp.DeckUP_n0_L, RankUp.DeckUP_n0_R, RankUp.DeckUP_nArrow];

    readonly Qv.AePlayer[] icons_ = new Qv.AePlayer[ITEM_DISP_MAX];
    /// <summary>
    /// Attached to the first-clear act at first, and handed to the main layout when that act has
    /// gone.
    /// </summary>
    Qv.AePlayer first_icon_;
    Qv.Atlas icon_atlas_;
    ResultAct rank_act_, first_act_;
    ApiBattleGetReward.ResultData receive_;
    MasterQuest.Items quest_;

    /// <summary>What the opened boxes held, in the order of the icons.</summary>
    int[] reward_ids_ = [];

    State state_;
    int shown_stamina_;
    bool first_reward_;

    /// <summary>The flag of the review question that is due, or -1.</summary>
    int review_flag_ = -1;

    public bool IsNext { get; private set; }
    public bool IsRetry { get; private set; }

    /// <summary>There was no room for the reward of the first clear.</summary>
    public bool IsRewardInPresents { get; set; }

    public bool IsTutorialNext => state_ == State.Idle;

    bool HasStamina => UserData.Player.Stamina >= quest_.stamina;

    /// <summary>
    /// A quest without a limit passes, one with a key item needs that item in hand, and any other
    /// needs a GetLimit above 0. A disabled quest fails in each case.
    /// </summary>
    bool CanRetry =>
        UserData.Quest.GetQuestState(quest_.id) != ApiGetOpenedQuest.QuestState.DISABLED && quest_.Limit switch
        {
            null => true,
            { key_item: > 0 } limit => UserData.Item.CheckHave(limit.key_item),
            var limit => UserData.Quest.GetLimit(limit.id) > 0,
        };

    public void Setup(ApiBattleGetReward.ResultData receive, Api.CommonExtraRewardData[] boxes, bool first_clear)
    {
        receive_ = receive;
        quest_ = MasterData.Quest[UserData.Battle.QuestID];
        // Filters before it cuts, so the ids close up: with the first, second and fourth box
        // opened, they take icons 0, 1 and 2.
        reward_ids_ = [.. boxes.Where(box => box.rcvd).Select(box => box.rid).Take(ITEM_DISP_MAX)];
        first_reward_ = first_clear && quest_.item_type_id > 0;
    }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.ResultLast, Id.Atlas.Result);
        LoadGrowth();
        icon_atlas_ = Own(Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
        for (var i = 0; i < icons_.Length; i++) icons_[i] = LoadIcon();
        first_icon_ = LoadIcon();
        rank_act_ = new(Own(Id.Ae.ResultPlayerLVUP), Id.PkgSe.SE017_sys_chara_evo_end);
        first_act_ = new(Own(Id.Ae.ResultFirstClearItemGet), Id.PkgSe.SE022_sys_build_finish);

        Qv.AePlayer LoadIcon() => Own(Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmallName192, icon_atlas_));
    }

    public override void Init()
    {
        Label(Layers.UserGetExText, Text.BATTLE_RESULT_USER_EXP);
        Label(Layers.UserNextRankText, Text.BATTLE_RESULT_USER_EXP_NEXT);
        Label(Layers.CharaGetExText, Text.BATTLE_RESULT_CHARA_EXP);
        Label(Layers.RetryButtonText, Text.BATTLE_RESULT_RETRY);
        Label(Layers.NextButtonText, Text.BATTLE_RESULT_NEXT);
        Label(Layers.StaminaText, Text.FIELD_STAMINA_CONSUME);
        ae_.SetVisible(RETRY_LAYER, CanRetry);
    }

    public override void DispIn()
    {
        ae_.PlayAndHold(Layers.In);
        // The layout gets its positions before the calls below place gauges, rows and icons at its
        // layers.
        ae_.UpdatePos();
        ShowPlayer();
        // Without characters in the reply no row is made, and State.Load passes at once, since
        // TrueForAll holds for an empty list.
        ShowTeam(UserData.Deck[UserData.Battle.DeckUID], receive_.charas ?? []);
        ShowRewards();
        FillRankAct();
        ShowStamina();
        review_flag_ = UserData.Flag.CheckReviewOpen(quest_.id);
        state_ = State.Load;
    }

    public override void DispOut()
    {
        base.DispOut();
        foreach (var icon in icons_) icon.Stop();
        SpineCamera.Instance.Visible(false, Qv.Layer.MAIN2_SPINE);
    }

    public override void UpdateUI()
    {
        // The guards do work themselves: UpdateGauges and ResultAct.Update advance when asked.
        // Just the guard of the present state runs, so nothing is advanced twice in a frame.
        switch (state_)
        {
            case State.Load when rows_.TrueForAll(static row => row.Ready):
                StartGauges();
                state_ = State.GaugeUpdate;
                break;
            case State.GaugeUpdate when UpdateGauges():
                CelebrateRank();
                break;
            case State.PlayerLvUp when rank_act_.Update():
                CelebrateFirstClear();
                break;
            case State.FirstReward when first_act_.Update():
                state_ = State.FirstRewardEnd;
                break;
            // Waits until the act has finished leaving, because it holds first_icon_ until then.
            case State.FirstRewardEnd when !first_act_.Ae.Active:
                ae_[Layers.FirstRewardItemIconPos].AePlayer = first_icon_;
                ae_.SetVisible(FIRST_REWARD_LAYER, true);
                if (IsRewardInPresents)
                    PopupWrapper.OkWindow(MasterData.TextSystem[Text.BATTLE_RESULT_FIRST_IN_PRESENTS], null);
                state_ = State.Idle;
                break;
            case State.Idle:
                UpdateIdle();
                break;
        }
    }

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        ae_.Disp();
        foreach (var icon in icons_) icon.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN3);
        DispGrowth();
        rank_act_.Ae.Disp();
        first_act_.Ae.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public override void Delete()
    {
        // The gauge sound loops, so closing in the middle of the count would leave it playing.
        // After a finished count this does nothing.
        StopGaugeSound();
        foreach (var row in rows_) row.Delete();
        rows_.Clear();
        base.Delete();
    }

    static bool IsHeld(Qv.AePlayer icon) => icon[AeId.MaterialIconSmallName192.Plate].LongTap;

    void ShowRewards()
    {
        foreach (var (i, reward) in reward_ids_.Index())
        {
            IconUtil.SetQuestRewardIcon(icons_[i], icon_atlas_, reward);
            icons_[i].PlaceAt(ae_[Layers.ItemIconPos]);
            // Centres the row on the layer: three icons shift by -222, 0 and 222, two by -111 and
            // 111. The division must be in floats, or two would stand at 0 and 222.
            icons_[i].X += (i - (reward_ids_.Length - 1) / 2f) * ITEM_ICON_WIDTH;
        }

        ae_.SetVisible(FIRST_REWARD_LAYER, false);
        if (!first_reward_) return;
        IconUtil.SetRewardIcon(first_icon_, icon_atlas_, quest_.item_type_id, quest_.item_id, quest_.quantity);
        first_act_.Ae[AeId.ResultFirstClearItemGet.ItemIconPosTL].AePlayer = first_icon_;
    }

    /// <summary>
    /// The left numbers are the old ones from UserData, the right ones the new: 4 decks and 1 in
    /// new_decks show as 4 and 5. This holds only while UserData hasn't taken in the reply.
    /// </summary>
    void FillRankAct()
    {
        var act = rank_act_.Ae;
        var new_decks = receive_.new_decks?.Length ?? 0;
        act[RankUp.KLVUP_n0_L].Number = UserData.Player.Lv;
        act[RankUp.KLVUP_n0_R].Number = receive_.user_rank;
        act[RankUp.DeckUP_n0_L].Number = UserData.Deck.Count;
        act[RankUp.DeckUP_n0_R].Number = UserData.Deck.Count + new_decks;
        act.SetVisible(DECK_UP_LAYER, new_decks > 0);
    }

    void ShowStamina()
    {
        shown_stamina_ = UserData.Player.Stamina;
        // Clears both, so the red number doesn't stay behind when the stamina has become enough.
        ae_[Layers.StaminaNum].String = ae_[Layers.StaminaRedNum].String = "";
        var layer = HasStamina ? Layers.StaminaNum : Layers.StaminaRedNum;
        Label(layer, Text.COMMON_FRACTION, quest_.stamina, shown_stamina_);
    }

    void CelebrateRank()
    {
        if (receive_.user_rank <= UserData.Player.Lv)
        {
            CelebrateFirstClear();
            return;
        }
        rank_act_.Start();
        state_ = State.PlayerLvUp;
    }

    void CelebrateFirstClear()
    {
        if (first_reward_) first_act_.Start();
        state_ = first_reward_ ? State.FirstReward : State.Idle;
    }

    void UpdateIdle()
    {
        if (shown_stamina_ != UserData.Player.Stamina) ShowStamina();
        // A due review question takes this frame, and the taps wait for the next. The chain
        // handles one action a frame, in this order.
        if (review_flag_ > 0) CompleteReviewFlag();
        else if (Tapped(Layers.NextButton)) IsNext = true;
        else if (Tapped(Layers.RetryButton)) Retry();
        else if (ae_[Layers.FirstRewardItemIconPos].LongTap)
            DialogDetail.Open(quest_.item_type_id, quest_.item_id, null, quest_.quantity);
        else if (Array.FindIndex(icons_, IsHeld) is >= 0 and var held)
            DialogDetail.OpenByQuestReward(reward_ids_[held], null);
    }

    void Retry()
    {
        // Agreeing to recover opens that dialog but doesn't set IsRetry, so the player has to tap
        // retry again.
        if (HasStamina) IsRetry = true;
        else
            PopupWrapper.YesNoWindow(
                MasterData.TextSystem[Text.STAMINA_RECOVER_CONFIRM], null, () => DialogStaminaRecover.StaticOpen());
    }

    /// <summary>
    /// Tells the server of the question before the player is asked, so that it is asked once at most.
    /// </summary>
    void CompleteReviewFlag()
    {
        UserData.Flag.Complete(review_flag_, () => PopupWrapper.YesNoWindow(
            MasterData.TextSystem[Text.GAME_REVIEW_CONFIRM], null, StoreReviewRequest.ReviewRequest));
        // Cleared without waiting for the reply, or UpdateIdle would send the flag again in the
        // next frame.
        review_flag_ = -1;
    }
}

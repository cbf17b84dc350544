/*
 * Shows the performance for up to ten summoned characters, turns their cards in order, then holds
 * a list where each can be rolled again. The static arrays Charas, IsNew and RerollCnt share one
 * index, the place, and must be filled before DispIn deals the cards. UpdateUI then moves state_
 * along: Action and ActionOut end the performance, Wait and OpenWait go round once per card,
 * Result leads a new character into the dialog, and Idle reads taps. Confirming sends the
 * characters to the server, and its answer starts the FadeOut that leaves the screen.
 */
using QvUtil;
using Layers = AeId.SummonResultList;
using Marks = AeId.SummonResultListNew;

/// <summary>Presents a multi summon: the performance, cards that turn one by one, and a list for rerolls.</summary>
public sealed class UISummonMulti : UISummonPresentation
{
    public enum State
    {
        None,

        /// <summary>Between two cards.</summary>
        Wait,
        Action,
        ActionOut,
        OpenWait,

        /// <summary>Fades to the result of a new character.</summary>
        Result,
        Idle,
        FadeOut,
    }

    /// <summary>
    /// Must agree with the entries of Places, since Load makes one card for each entry and DispIn
    /// deals Charas[i] to cards_[i]. UISummonTop caps its request with it.
    /// </summary>
    public const int CHARA_MAX = 10;

    /// <summary>Seconds between two cards, and of a white fade.</summary>
    const float WAIT_TIME = .5f, FlashTime = .2f;

    /// <summary>By character: its place in the list, and its new mark and dice button above that.</summary>
    static readonly (int Icon, int New, int Dice)[] Places =
    [
        (Layers.CharaIcon01, Marks.SummonResultNew01, Marks.DiceButton01),
        (Layers.CharaIcon02, Marks.SummonResultNew02, Marks.DiceButton02),
        (Layers.CharaIcon03, Marks.SummonResultNew03, Marks.DiceButton03),
        (Layers.CharaIcon04, Marks.SummonResultNew04, Marks.DiceButton04),
        (Layers.CharaIcon05, Marks.SummonResultNew05, Marks.DiceButton05),
        (Layers.CharaIcon06, Marks.SummonResultNew06, Marks.DiceButton06),
        (Layers.CharaIcon07, Marks.SummonResultNew07, Marks.DiceButton07),
        (Layers.CharaIcon08, Marks.SummonResultNew08, Marks.DiceButton08),
        (Layers.CharaIcon09, Marks.SummonResultNew09, Marks.DiceButton09),
        (Layers.CharaIcon10, Marks.SummonResultNew10, Marks.DiceButton10),
    ];

    /// <summary>What appears when every card has turned.</summary>
    static readonly int[] ControlLayers =
    [
        Layers.ResultListChackButton, Layers.ResultListChackButtonText, Layers.RerollText,
        Layers.CreditPlate, Layers.CurrencyIcon, Layers.CurrencyNum, Layers.PlusButton,
        Layers.DicePlate, Layers.DiceIcon, Layers.DiceNum,
    ];

    SummonCard[] cards_;
    Qv.AePlayer new_ae_, bg_ae_, stand_ae_, action_ae_;
    /// <summary>
    /// None matches no case in UpdateUI, so the screen stands still while a result dialog is open,
    /// until the dialog's end callback sets the next state.
    /// </summary>
    State state_;

    /// <summary>Cards turned so far.</summary>
    int cnt_;

    /// <summary>
    /// Runs down only in Wait, so neither a turning card nor a result dialog eats into the pause
    /// before the next card.
    /// </summary>
    float timer_;

    /// <summary>A tap has asked for all cards at once.</summary>
    bool skip_;

    /// <summary>What is presented, by place; set before the screen opens.</summary>
    public static CharaData[] Charas { get; set; }

    public static bool[] IsNew { get; set; }

    /// <summary>
    /// By place. It may be longer than Charas: UISummonTop hands over ten zeros even for three
    /// characters.
    /// </summary>
    public static int[] RerollCnt { get; set; }

    /// <summary>Every card has turned, and the list answers taps.</summary>
    public bool IsIdle => state_ == State.Idle;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.SummonResultList, Id.Atlas.CharacterSummon);
        new_ae_ = Own(Id.Ae.SummonResultListNew);
        bg_ae_ = Own(Id.Ae.SummonResultBG);
        stand_ae_ = Own(Id.Ae.SummonResultStand);
        var icon_atlas = Own(Loader.Atlas.LoadAsync(Id.Atlas.CharacterIcon));
        cards_ = Array.ConvertAll(Places, _ => Own(new SummonCard(atlas_, icon_atlas)));
        var action_atlas = Own(Loader.Atlas.LoadAsync(Id.Atlas.CharacterSummonAction_Gacha));
        action_ae_ = Own(Loader.AePlayer.LoadAsync(Id.Ae.Gacha, action_atlas));
        performance_ = new(action_ae_);
    }

    public override void Init()
    {
        Label(Layers.ResultListChackButtonText, Id.SYSTEM_TEXT.COMMON_CONFIRM);
        Label(Layers.RerollText, Id.SYSTEM_TEXT.SUMMON_RESULT_REROLL_TEXT);
        bg_ae_.Reset = false;
    }

    public override void DispIn()
    {
        // With fewer than ten characters the later cards stay undealt, so code that turns or reads
        // cards must stop at Charas.Length.
        for (var i = 0; i < Charas.Length; i++) cards_[i].Deal(ae_[Places[i].Icon], Charas[i]);
        new_ae_.VisibleReset(false, false);
        ae_.SetVisible(ControlLayers, false);
        Perform(Charas);
        cnt_ = 0;
        timer_ = WAIT_TIME;
        state_ = State.Action;
    }

    public override void UpdateUI()
    {
        // Stays set once a tap has come, so one tap carries through the remaining cards. A card
        // then takes two updates, one to turn and one to pass on: 20 for ten cards without a new
        // character.
        skip_ |= GameUtil.DisplayTap;
        foreach (var card in cards_) card.Update();
        switch (state_)
        {
            case State.Action when performance_.Update():
                state_ = State.ActionOut;
                break;
            case State.ActionOut when !Qv.Fade.Check:
                ShowCards();
                break;
            // Must stand before the plain Wait case: with ten cards turned cnt_ is 10, and
            // OpenCard would reach past the end of cards_.
            case State.Wait when cnt_ == Charas.Length:
                ShowControls();
                break;
            case State.Wait:
                timer_ -= Engine.Time.Delta;
                if (timer_ < 0 || skip_) OpenCard();
                break;
            // A skipped card is not waited for. It goes on turning while the next one starts, and
            // card.Update above puts its icon in place when it is done.
            case State.OpenWait when skip_ || cards_[cnt_].IsTurned:
                CardOpened();
                break;
            case State.Result when !Qv.Fade.Check:
                ShowResult(cnt_, OpenEnd);
                break;
            case State.Idle:
                ReadTaps();
                break;
            case State.FadeOut when !LoaderScreen.IsBusy:
                state_ = State.None;
                Leave();
                break;
        }
    }

    public override void Disp()
    {
        if (!Ready) return;
        bg_ae_.Disp();
        stand_ae_.Disp();
        ae_.Disp();
        new_ae_.Disp();
        // Drawn last, so the performance lies over the list. ShowCards stops it through
        // performance_.End, which is why DispOut does not.
        action_ae_.Disp();
    }

    public override void DispOut()
    {
        bg_ae_.Stop();
        stand_ae_.Stop();
        ae_.Stop();
        new_ae_.Stop();
        foreach (var card in cards_) card.Stop();
    }

    public override void Clear()
    {
        // The statics outlive the screen, so they are let go here; they must be filled again
        // before DispIn next reads Charas.Length.
        Charas = null!;
        IsNew = null!;
        RerollCnt = null!;
    }

    void ShowCards()
    {
        Qv.Fade.In(FlashTime, Qv.ColorEx.White);
        performance_.End();
        bg_ae_.Play();
        stand_ae_.Play();
        ae_.Play();
        new_ae_.Play();

        // The tap that ended the performance does not also turn the cards.
        skip_ = false;
        state_ = State.Wait;
    }

    void OpenCard()
    {
        Sound.Se.Play(Id.PkgSe.SE017_sys_chara_evo_end);
        Sound.Se.Play(Id.PkgSe.SE005_sys_window_open);
        cards_[cnt_].Turn();
        state_ = State.OpenWait;
    }

    /// <summary>A new character is introduced even when the player skips.</summary>
    void CardOpened()
    {
        if (!IsNew[cnt_])
        {
            OpenEnd();
            return;
        }
        // The dialog opens only when the white is complete, and lifts it itself once its figure
        // has loaded.
        Qv.Fade.Out(FlashTime, Qv.ColorEx.White);
        state_ = State.Result;
    }

    /// <summary>
    /// Also the end callback of an introduction. cnt_ must still point at the card just shown, so
    /// the mark is set before the count moves on.
    /// </summary>
    void OpenEnd()
    {
        new_ae_[Places[cnt_].New].Visible = IsNew[cnt_];
        cnt_++;
        timer_ = WAIT_TIME;
        state_ = State.Wait;
    }

    void ShowControls()
    {
        ae_.SetVisible(ControlLayers, true);
        for (var i = 0; i < cnt_; i++) new_ae_[Places[i].Dice].Visible = true;
        Resume();
    }

    /// <summary>Takes taps again, with the amounts that rerolls and the shop have left.</summary>
    void Resume()
    {
        ae_[Layers.CurrencyNum].String = UserData.Player.DispCurrency.ToString();
        ae_[Layers.DiceNum].String = UserData.Item.GetQuantity(DialogSummonResult.RerollItem).ToString();
        state_ = State.Idle;
    }

    void ReadTaps()
    {
        if (Tapped(Layers.PlusButton)) DialogCurrencyShop.StaticOpen(Resume);
        else if (ae_[Layers.ResultListChackButton].Tap) Fix(Charas, Fixed);
        for (var i = 0; i < Charas.Length; i++)
            if (Tapped(cards_[i].Frame.Tap || new_ae_[Places[i].Dice].Tap)) ShowResult(i, Resume);
            else if (cards_[i].Frame.LongTap) CharacterDetail.OpenNormal(Charas[i].UID, null);
    }

    /// <summary>Each character keeps its own count of rerolls, and with it its price.</summary>
    void ShowResult(int place, Action on_end)
    {
        // Halts UpdateUI until the dialog ends. The callback then reads the reroll count back and
        // redraws the icon before on_end sets the next state.
        state_ = State.None;
        DialogSummonResult.OpenResult(Charas[place], IsNew[place], RerollCnt[place], () =>
        {
            RerollCnt[place] = DialogSummonResult.Instance.RerollCnt;
            cards_[place].Fill(Charas[place]);
            on_end();
        });
    }

    /// <summary>
    /// Called by the server's answer, so the decide sound and the fade come only after the values
    /// are final, not with the tap.
    /// </summary>
    void Fixed()
    {
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        LoaderScreen.Out(LoaderScreen.Mode.Fade, SakeBrewing.FadeTime);
        state_ = State.FadeOut;
    }
}

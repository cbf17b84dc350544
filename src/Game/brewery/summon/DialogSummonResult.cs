using Engine;
using QvUtil;
using Buttons = AeId.SummonResultButton;
using Friend = AeId.SummonResultChara;
using Stars = AeId.SummonResultRarity;
using Values = AeId.SummonResultStatus;

/// <summary>
/// Introduces one summoned character with its individual values, which the player can roll again before deciding.
/// </summary>
public sealed partial class DialogSummonResult : DialogBase<DialogSummonResult>
{
    public enum State
    {
        None,

        /// <summary>The figure and its picture load.</summary>
        Start,
        CharaIn,
        RarityIn,
        ButtonIn,
        Idle,
        FadeOut,
    }

    const float DEF_X = 0, DEF_Y = -50, DEF_SCALE = .5f;

    /// <summary>The figure floats down from this height, in so many seconds.</summary>
    const float ArrivalHeight = 110, ArrivalTime = .8f;

    const float GraphTime = .5f;

    static readonly int[] RARITY_MARKER =
        [Stars.RarityOne, Stars.RarityTwo, Stars.RarityThree, Stars.RarityFour, Stars.RarityFive];

    readonly AeLayerSquare square_ = new(new(0x64BBA9C8)) { Reach = 1, ZeroLength = 5 };
    Qv.AePlayer ae_in_, ae_chara_, ae_rarity_, ae_status_, ae_button_;

    /// <summary>All that lies in front of the figure, from back to front.</summary>
    Qv.AePlayer[] front_;

    CharaFigure figure_;
    AeLayerMsgTxt msg_;
    Qv.Atlas atlas_banner_;
    State state_;

    public CharaData Chara { get; set; }

    /// <summary>The character was not in the collection before.</summary>
    public bool IsNew { get; set; }

    /// <summary>How often this character has been rolled again; the caller reads it back after the end.</summary>
    public int RerollCnt { get; set; }

    /// <summary>The dialog reveals the screen when it closes. A caller may turn that off for one opening.</summary>
    public bool FadeEnd { get; set; } = true;

    public bool IsIdle => state_ == State.Idle;

    public override Id.PkgSe InSe => (Id.PkgSe)(-1);

    public override Id.PkgSe OutSe => (Id.PkgSe)(-1);

    public static void OpenResult(CharaData chara, bool is_new, int reroll_num, Action? on_end)
    {
        Instance.Chara = chara;
        Instance.IsNew = is_new;
        Instance.RerollCnt = reroll_num;
        StaticOpen(on_end);
    }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.SummonResultBG, Id.Atlas.CharacterSummon);
        ae_chara_ = Own(Id.Ae.SummonResultChara);
        ae_rarity_ = Own(Id.Ae.SummonResultRarity);
        ae_status_ = Own(Id.Ae.SummonResultStatus);
        ae_button_ = Own(Id.Ae.SummonResultButton);
        ae_in_ = Own(Id.Ae.SummonResultIN);
        front_ = [ae_chara_, ae_rarity_, ae_status_, ae_button_, ae_in_];
        figure_ = Own(CharaFigure.Standing(Qv.Layer.MAIN_SPINE, static row =>
            new(DEF_X + row.sm_result_spine_offset_x, DEF_Y + row.sm_result_spine_offset_y,
                DEF_SCALE * row.sm_result_spine_scale)));
    }

    public override void Init()
    {
        ae_chara_[Friend.CharaTalk] = msg_ = new(ae_chara_[Friend.CharaTalk]);
        ae_status_[Values.PosCharacterStatus] = square_;
        ae_status_[Values.RerollText].String = MasterData.TextSystem[Id.SYSTEM_TEXT.SUMMON_RESULT_REROLL_LABEL];
        ae_status_[Values.DiceRerollNum].String = "1";
        ae_status_[Values.CurrencyRerollButtonBlack].Visible = false;
        ae_button_[Buttons.ResultChackButtonText].String = MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_DECIDE];

        // The petals go on falling when the background begins again.
        ae_.Reset = false;
    }

    public override void DispIn()
    {
        Engine.Log.Reached("First summon result");
        CheckFunc = null;
        atlas_banner_ = Loader.Atlas.LoadAsync(Chara.Mst.status_banner);
        ae_status_[Values.QuestionButton].Active = UserData.Tutorial.FirstEnd;
        state_ = State.Start;
    }

    public override void DispLoop() { }

    public override void UpdateUI()
    {
        switch (state_)
        {
            case State.Start when atlas_banner_.Ready:
                // The figure last: it shows as soon as it is there, and must not stand on the screen behind the dialog.
                figure_.Show(Chara);
                if (figure_.Loaded) ShowChara();
                break;
            case State.CharaIn when HasEntered(ae_chara_):
                figure_.Rejoice();
                ShowValues();
                state_ = State.RarityIn;
                break;
            case State.RarityIn when HasEntered(ae_status_):
                ae_button_.Play(Buttons.In, Buttons.Loop);
                state_ = State.ButtonIn;
                break;
            case State.ButtonIn when HasEntered(ae_button_):
                Speak();
                break;
            case State.Idle:
                ReadTaps();
                break;
            case State.FadeOut when !LoaderScreen.IsBusy:
                if (FadeEnd) LoaderScreen.In(LoaderScreen.Mode.None, SakeBrewing.FadeTime);
                state_ = State.None;
                Close();
                break;
        }
    }

    /// <summary>The figure has a camera of its own, between the two layers.</summary>
    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        foreach (var player in front_) player.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public override void DispOut()
    {
        ae_.Stop();
        foreach (var player in front_) player.Stop();
        figure_.Destroy();
        FadeEnd = true;
    }

    public override void Delete()
    {
        base.Delete();
        Tween.Stop(square_);
    }

    /// <summary>An entrance has ended, or a tap ends it: one for each tap.</summary>
    static bool HasEntered(Qv.AePlayer player)
    {
        if (!player.EndFrame && !GameUtil.DisplayTap) return false;
        player.Play("Loop");
        return true;
    }

    void ShowChara()
    {
        Setup();

        // The flash takes over from the white cover that the performance has left.
        Qv.Fade.In(0, Qv.ColorEx.White);
        ae_in_.PlayOnce();
        ae_chara_.Play(Friend.In, Friend.Loop);
        ae_.Play();
        figure_.Descend(ArrivalHeight, ArrivalTime);
        state_ = State.CharaIn;
    }

    void Setup()
    {
        ae_chara_[Friend.CharaBanner].Texture = atlas_banner_[0];
        ae_chara_[Friend.SummonResultNew].Visible = IsNew;
        ae_chara_[Friend.CharaName].String = Chara.Name;
        ae_chara_[Friend.Speech].Visible = false;
        msg_.String = "";
        RerollSetup();
    }

    /// <summary>The graph opens, the stars land, the numbers come in.</summary>
    void ShowValues()
    {
        SetGraphAnim();
        ae_rarity_.PlayAndHold(RARITY_MARKER[(int)Chara.IdvRarity - 1]);
        ae_status_.Play(Values.In, Values.Loop);
    }

    void SetGraphAnim()
    {
        float most = MasterData.IdvValue.GetStatusMax(Id.RARITY.RARE_5);
        square_.Grow(Chara.IdvStr / most, Chara.IdvVit / most, Chara.IdvTec / most, Chara.IdvMen / most, GraphTime);
    }

    void Speak()
    {
        ae_chara_[Friend.Speech].Visible = true;
        msg_.String = SoundUtil.VoicePlay(Chara.CharaId, Id.VOICE_TYPE.GET);
        state_ = State.Idle;
    }

    void ReadTaps()
    {
        if (Tapped(ae_status_[Values.QuestionButton].Tap))
        {
            var page = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.URL_REROLL_PROBABILITY, Chara.UID);
            DialogWebView.OpenWebView(page, MasterData.TextSystem[Id.SYSTEM_TEXT.URL_REROLL_PROBABILITY_TITLE], null);
        }
        else if (Tapped(ae_button_[Buttons.ResultChackButton].Tap))
        {
            msg_.End();
            Sound.Voice.Stop(SakeBrewing.FadeTime);
            LoaderScreen.Out(LoaderScreen.Mode.Fade, SakeBrewing.FadeTime);
            state_ = State.FadeOut;
        }
        else if (Tapped(ae_button_[Buttons.PlusButton].Tap)) DialogCurrencyShop.StaticOpen(RerollSetup);
        else if (Tapped(ae_status_[Values.CurrencyRerollButton].Tap)) AskCurrencyReroll();
        else if (Tapped(ae_status_[Values.DiceRerollButton].Tap)) AskItemReroll();
    }
}

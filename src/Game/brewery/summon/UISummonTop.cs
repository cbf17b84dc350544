/*
 * Lets the player offer sake of one group for new characters, singly or up to ten at once. The
 * static SelectGroupId and Rarity hold the choice; counts, buttons and the sake to spend are
 * worked out from them and the user's holdings, so RarityReload must run when these change on
 * screen. A summon goes through Confirm and Exec to the server, and Receive stores the characters
 * and fills the statics of the screen that presents them. Only then does the state turn to Fade,
 * and UpdateUI changes the screen once it is covered.
 */
using Network;
using QvUtil;
using Layers = AeId.SummonTop;

/// <summary>
/// The screen where sake of one group is offered: the player chooses its rarity and summons one or several.
/// </summary>
public sealed class UISummonTop : UIBaseInOut
{
    public enum State
    {
        None,
        Idle,
        CharaExtension,
        Fade,
    }

    /// <summary>
    /// Base values for the figure's row: its offsets are added, its scale is multiplied. An x
    /// offset of -20 and a scale of 1.2 give x 430 and scale .66.
    /// </summary>
    const float DEF_X = 450, DEF_Y = -50, DEF_SCALE = .55f;
    const Id.Atlas NoPicture = (Id.Atlas)(-1);

    /// <summary>By rarity, from 1 on.</summary>
    static readonly (int Star, int Button, int Mark, int Number, int Cover)[] RarityLayers =
    [
        (Layers.Rare1, Layers.RareButton1, Layers.RareButtonActive1, Layers.RareButtonNumber1,
            Layers.RareButtonUnselectTable1),
        (Layers.Rare2, Layers.RareButton2, Layers.RareButtonActive2, Layers.RareButtonNumber2,
            Layers.RareButtonUnselectTable2),
        (Layers.Rare3, Layers.RareButton3, Layers.RareButtonActive3, Layers.RareButtonNumber3,
            Layers.RareButtonUnselectTable3),
        (Layers.Rare4, Layers.RareButton4, Layers.RareButtonActive4, Layers.RareButtonNumber4,
            Layers.RareButtonUnselectTable4),
        (Layers.Rare5, Layers.RareButton5, Layers.RareButtonActive5, Layers.RareButtonNumber5,
            Layers.RareButtonUnselectTable5),
    ];

    CharaFigure figure_;
    /// <summary>
    /// Set only while the extension runs; the CharaExtension case in UpdateUI relies on it not
    /// being null.
    /// </summary>
    CharaExtensionFlow? chara_ext_flow_;
    MasterSakeGroup.Items group_;
    State state_;
    /// <summary>
    /// Remembers the tapped button until the screen changes: it decides the count, the statics that
    /// Receive fills and the next screen.
    /// </summary>
    bool is_single;

    /// <summary>The chosen sake group; -1 for none.</summary>
    public static int SelectGroupId { get; set; } = -1;

    /// <summary>The chosen rarity, 1 to 5.</summary>
    public static int Rarity { get; set; } = 1;

    /// <summary>The stack that a summon spends; 0 for none.</summary>
    public long SakeUID => Sake?.UID ?? 0;

    /// <summary>How many a multi summon asks for.</summary>
    public int MultiNum => Math.Min(Held(Rarity), UISummonMulti.CHARA_MAX);

    public bool TapSingle => ae_[Layers.VotiveButton].Tap;

    public bool TapMulti => ae_[Layers.ContinuousVotiveButton].Tap;

    /// <summary>The name of the group.</summary>
    public string NameStr { get => ae_[Layers.CharacterName].String; set => ae_[Layers.CharacterName].String = value; }

    /// <summary>How many are held of the chosen rarity.</summary>
    public string HaveNumStr
    {
        get => ae_[Layers.PossessionNumber].String;
        set => ae_[Layers.PossessionNumber].String = value;
    }

    public string MultiNumStr
    {
        get => ae_[Layers.ContinuousVotiveText2].String;
        set => ae_[Layers.ContinuousVotiveText2].String = value;
    }

    public bool SingleEnable
    {
        get => ae_[Layers.VotiveButton].Active;
        set => ae_.Allow(Layers.VotiveButton, Layers.VotiveButtonBlack, value);
    }

    public bool MultiEnable
    {
        get => ae_[Layers.ContinuousVotiveButton].Active;
        set => ae_.Allow(Layers.ContinuousVotiveButton, Layers.ContinuousVotiveButtonBlack, value);
    }

    /// <summary>The screen answers taps.</summary>
    public bool IsIdle => IsMain && state_ == State.Idle;

    /// <summary>
    /// Looked up anew at each use, so it follows the current choice and holdings; null when there
    /// is no such stack.
    /// </summary>
    static SakeData? Sake => UserData.Sake.GetByGroup(SelectGroupId, Rarity);

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.SummonTop, Id.Atlas.CharacterSummon);
        figure_ = Own(CharaFigure.Standing(Qv.Layer.BACK_SPINE, static row =>
            new(DEF_X + row.sm_top_spine_offset_x, DEF_Y + row.sm_top_spine_offset_y,
                DEF_SCALE * row.sm_top_spine_scale)));
    }

    public override void Init()
    {
        Label(Layers.ChoiceText, Id.SYSTEM_TEXT.SUMMON_TOP_RARITY_CHOICE);
        Label(Layers.VotiveText2, Id.SYSTEM_TEXT.SUMMON_TOP_VOTIVE_BTN_TEXT);
        // The layout's own return button gives way to the shared ReturnButton, which ReadTaps
        // listens to.
        ae_[Layers.ReturnButton].Visible = false;
    }

    public override void DispIn()
    {
        // The group must be settled first, because Held below looks into it. Without a choice the
        // first group of the master data is taken.
        if (SelectGroupId <= 0) SelectGroupId = MasterData.SakeGroup.GetIndex(0).id;
        // Moves to the lowest rarity that is held, or to 1 if there is none: with Rarity 3 and
        // holdings of 0, 4, 0, 0, 2 it becomes 2. This also serves a return after the last of a
        // rarity was spent.
        if (Held(Rarity) == 0)
            Rarity = Enumerable.Range(1, RarityLayers.Length).FirstOrDefault(rarity => Held(rarity) > 0, 1);
        ReturnButton.Visible = true;
        base.DispIn();
        Reload();
        ae_[Layers.QuestionButton].Active = UserData.Tutorial.FirstEnd;
        state_ = State.Idle;
    }

    public override void UpdateUI()
    {
        switch (state_)
        {
            case State.Idle:
                ReadTaps();
                break;
            // The extension does not carry the summon on: the player is back at the plain screen
            // and has to tap again.
            case State.CharaExtension when chara_ext_flow_!.Done:
                chara_ext_flow_.Delete();
                chara_ext_flow_ = null;
                state_ = State.Idle;
                break;
            case State.Fade when !LoaderScreen.IsBusy:
                Leave(is_single ? SakeBrewing.SubScene.SummonSingle : SakeBrewing.SubScene.SummonMulti);
                break;
        }
    }

    public override void DispOut()
    {
        base.DispOut();
        // Figure and pictures belong to the group on show, not to the screen's lifetime, so they
        // are released at each exit and Reload asks for them again.
        figure_.Destroy();
        if (group_.top_tex >= 0) Loader.Atlas.Clear(group_.top_tex);
        if (group_.status_banner >= 0) Loader.Atlas.Clear(group_.status_banner);
    }

    public override void Delete()
    {
        base.Delete();
        // The flow is not handed to Own, so one still running when the screen is deleted has to be
        // removed here.
        chara_ext_flow_?.Delete();
    }

    static int Held(int rarity) => UserData.Sake.GetByGroup(SelectGroupId, rarity)?.DispQuantity ?? 0;

    void Reload()
    {
        group_ = MasterData.SakeGroup[SelectGroupId];
        // The figure goes before the still picture: top_tex is shown only if top_spine is no known
        // character.
        var has_figure = MasterData.Chara.ContainsKey(group_.top_spine);
        if (has_figure) figure_.Show(MasterData.Chara[group_.top_spine], group_.top_skin);
        ShowPicture(Layers.PosCharacter, has_figure ? NoPicture : group_.top_tex);
        ShowPicture(Layers.PosCharacterInfo, group_.status_banner);
        NameStr = group_.name;
        RarityReload();
    }

    /// <summary>Shows an atlas once it is loaded; none for a number below 0.</summary>
    void ShowPicture(int layer, Id.Atlas atlas)
    {
        // A pending load for an earlier picture is dropped first, or it could still turn up in the
        // layer after the new choice.
        IconUtil.IconTaskCancel(ae_[layer]);
        ae_[layer].Visible = false;
        if (atlas >= 0) IconUtil.IconTaskSet(ae_[layer], atlas);
    }

    void RarityReload()
    {
        // Stars add up, the mark does not: Rarity 3 shows stars 1 to 3 but marks button 3 alone.
        for (var rarity = 1; rarity <= RarityLayers.Length; rarity++)
        {
            var layers = RarityLayers[rarity - 1];
            ae_[layers.Star].Visible = rarity <= Rarity;
            ae_[layers.Mark].Visible = rarity == Rarity;
            ae_[layers.Number].String = Held(rarity).ToString();
            ae_.Allow(layers.Button, layers.Cover, Held(rarity) > 0);
        }
        HaveNumStr = Held(Rarity).ToString();
        MultiNumStr = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SUMMON_TOP_MULTI_VOTIVE_BTN_TEXT, MultiNum);
        // With one held only the single summon opens; with 14 both do, and MultiNum is 10.
        SingleEnable = MultiNum > 0;
        MultiEnable = MultiNum > 1;
    }

    void ReadTaps()
    {
        if (Tapped(Layers.QuestionButton))
        {
            var page = MasterData.TextSystem.Format(Id.SYSTEM_TEXT.URL_CHARA_PROBABILITY, SelectGroupId);
            DialogWebView.OpenWebView(page, MasterData.TextSystem[Id.SYSTEM_TEXT.URL_CHARA_PROBABILITY_TITLE], null);
        }
        else if (Cancelled(ReturnButton.Tap)) Leave(SakeBrewing.SubScene.SakeList);
        else if (Tapped(TapSingle)) Confirm(single: true);
        else if (Tapped(TapMulti)) Confirm(single: false);
        else ReadRarityTaps();
    }

    void ReadRarityTaps()
    {
        for (var i = 0; i < RarityLayers.Length; i++)
        {
            if (!Tapped(RarityLayers[i].Button)) continue;
            Rarity = i + 1;
            RarityReload();
        }
    }

    void Confirm(bool single)
    {
        var texts = MasterData.TextSystem;
        is_single = single;
        if (UserData.Chara.HolderOver)
        {
            PopupWrapper.YesNoWindow(texts[Id.SYSTEM_TEXT.SUMMON_CHARA_HOLDER_OVER], null, ExtendBox,
                texts[Id.SYSTEM_TEXT.COMMON_BACK], texts[Id.SYSTEM_TEXT.COMMON_EXTENSION]);
            return;
        }
        var question = single ? Id.SYSTEM_TEXT.SUMMON_CHARA_GACHA_SINGLE : Id.SYSTEM_TEXT.SUMMON_CHARA_GACHA_MULTI;
        // Sake is not null here, since RarityReload opens the summon buttons only when MultiNum is
        // above 0.
        PopupWrapper.AskToPerform(texts.Format(question, Sake!.Name, MultiNum), null, Exec);
    }

    void ExtendBox()
    {
        chara_ext_flow_ = new();
        state_ = State.CharaExtension;
    }

    void Exec()
    {
        // Fixed before the request, because MultiNum follows the holdings: the number asked for
        // and the number taken off must agree.
        var count = is_single ? 1 : MultiNum;
        var request = new ApiCharacterSummon(SakeUID, count);
        WebUtility.Connect(request, _ =>
        {
            Sake!.Reduce(count);
            // Null and an empty array both end here: the screen stays, with its counts drawn from
            // the reduced stack.
            if (request.Result.charas is not { Length: > 0 } charas)
            {
                RarityReload();
                return;
            }
            Receive(charas);
            LoaderScreen.Out(LoaderScreen.Mode.Fade, SakeBrewing.FadeTime);
            state_ = State.Fade;
        });
    }

    /// <summary>Takes the characters into the holdings and hands them to the screen that presents them.</summary>
    void Receive(Api.CommonCharaResultData[] records)
    {
        var is_new = new bool[records.Length];
        for (var i = 0; i < records.Length; i++)
        {
            // Asked before the record enters the collection, so only the first copy of a character is new.
            is_new[i] = UserData.Library.CheckNew((int)Id.ITEM_TYPES.CHARACTER, records[i].cid);
            UserData.Chara.SetData(records[i]);
        }
        // A second pass, because the lookup by uid needs SetData to have stored the record.
        var charas = Array.ConvertAll(records, record => UserData.Chara[record.uid]);
        if (!is_single)
        {
            UISummonMulti.Charas = charas;
            UISummonMulti.IsNew = is_new;
            UISummonMulti.RerollCnt = new int[UISummonMulti.CHARA_MAX];
            return;
        }
        UISummonSingle.Chara = charas[0];
        UISummonSingle.IsNew = is_new[0];
        UISummonSingle.RerollCnt = 0;

        // Only single summons count for the tutorial, as a multi summon has returned above. The
        // first completes CHARA_SUMMON_01; the next finds that flag set and completes
        // CHARA_SUMMON_02.
        var tutorial = UserData.Tutorial;
        if (tutorial.FirstEnd) return;
        var second = tutorial.Check((int)Id.TUTORIAL_FLAGS.CHARA_SUMMON_01);
        tutorial.Complete((int)(second ? Id.TUTORIAL_FLAGS.CHARA_SUMMON_02 : Id.TUTORIAL_FLAGS.CHARA_SUMMON_01));
    }

    void Leave(SakeBrewing.SubScene next) => this.ChangeSubScene((int)next, -1);
}

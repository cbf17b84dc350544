using System.Numerics;
using Engine;
using Network;
using QvUtil;

/// <summary>
/// What follows a fight: its word beside the leader, then the boxes and the growth of a win, or the tips of a loss.
/// </summary>
public sealed class BattleResult : ISafeDelete
{
    public enum State
    {
        None,
        Load,
        Start,
        SelectRewardEnd,
        Result,
        ResultEnd,
        Tips,
        TipsEnd,
        End,
    }

    public const float DEF_X = -420, DEF_Y = 100, DEF_SCALE = .3f;

    /// <summary>Seconds that the word stays unless it is tapped away.</summary>
    const float WordSeconds = 1;

    /// <summary>How far the leader moves aside for the boxes, and for how many seconds.</summary>
    const float StepAside = 200, StepSeconds = .25f;

    readonly ReplaceableObject r_spine_;
    readonly Qv.Presence word_ = new();
    readonly DialogResult ui_result_last_ = UIBase.Create<DialogResult>();
    readonly DialogSelectReward ui_select_reward_ = UIBase.Create<DialogSelectReward>();
    Qv.AePlayer ae_, ae_bg_, ae_tips_;
    Qv.Atlas atlas_, atlas_dialog_, atlas_tips_;

    /// <summary>Held from the start, so that it sounds with the word of victory.</summary>
    Qvam.AudioClip fanfare_;

    Api.CommonExtraRewardData[] ex_rewards_;
    ApiBattleGetReward.ResultData receive_;
    CharaData leader_;
    State state_;
    bool is_win_, is_first_;
    float timer_;

    public BattleResult() => r_spine_ = new() { InitFunc = SetUpFigure };

    public bool IsDone { get; private set; }

    /// <summary>There was no room for the reward of a first clear.</summary>
    public bool IsRewardInPresents
    {
        get => ui_result_last_.IsRewardInPresents;
        set => ui_result_last_.IsRewardInPresents = value;
    }

    /// <summary>The player wants the same quest again.</summary>
    public bool IsRetry { get; private set; }

    public bool IsSelectReward => ui_select_reward_.IsTutorialIdle;
    public bool IsSelectFirst => ui_select_reward_.IsTutorialFirstSelect;
    public bool IsSelectRewardNext => ui_select_reward_.IsTutorialNext;
    public bool IsResultLastNext => ui_result_last_.IsTutorialNext;

    public void Load()
    {
        atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.Result);
        atlas_dialog_ = Loader.Atlas.LoadAsync(Id.Atlas.Dialog);
        ae_ = Loader.AePlayer.LoadAsync(Id.Ae.Result, atlas_);
        ae_bg_ = Loader.AePlayer.LoadAsync(Id.Ae.ResultBG, atlas_);
        ae_tips_ = Loader.AePlayer.LoadAsync(Id.Ae.DialogTips, atlas_dialog_);
        fanfare_ = Qvam.Loader.LoadAsync(Id.Bgm.tav_bgm_result);
    }

    public void Open(bool is_win, Api.CommonExtraRewardData[]? ex_rewards, CharaData leader, bool is_first)
    {
        is_win_ = is_win;
        ex_rewards_ = ex_rewards ?? [];
        leader_ = leader;
        is_first_ = is_first;
        IsDone = false;
        IsRetry = false;
        r_spine_.LoadChara<SpineObject>(leader.HomePrefab);
        if (is_win) ui_select_reward_.Load();
        state_ = State.Load;
    }

    public void Main()
    {
        switch (state_)
        {
            case State.Load when r_spine_.Ready:
                ShowWord();
                break;
            case State.Start when ae_.EndFrame:
                WaitAfterWord();
                break;
            case State.SelectRewardEnd:
                ui_select_reward_.UpdateMain();
                if (ui_select_reward_.IsNext) Collect();
                break;
            case State.Result:
                ui_result_last_.UpdateMain();
                if (ui_result_last_.IsNext || ui_result_last_.IsRetry) TakeGrowth();
                break;
            case State.Tips when atlas_tips_.Ready:
                ShowTips();
                break;
            case State.TipsEnd when UIBase.Tapped(ae_tips_[AeId.DialogTips.TransitionButton].Tap):
                ae_tips_.PlayOnce(AeId.DialogTips.Out);
                state_ = State.End;
                break;
            case State.End:
                IsDone = true;
                state_ = State.None;
                break;
        }
    }

    public void Disp()
    {
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        ae_bg_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        using (word_.Draw()) ae_.Disp();
        ui_select_reward_.Draw();
        ui_result_last_.Draw();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        ae_tips_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public void Delete()
    {
        Tween.Stop(this);
        Qv.AePlayer[] players = [ae_, ae_bg_, ae_tips_];
        Qv.Atlas[] atlases = [atlas_, atlas_dialog_, atlas_tips_];
        players.SafeDelete();
        atlases.SafeDelete();
        fanfare_.Release();
        r_spine_.ClearSpine(false);
    }

    void SetUpFigure(SpineObject figure)
    {
        var mst = leader_.Mst;
        figure.Trans.LocalScale = new(new Vector2(DEF_SCALE * mst.result_home_spine_scale), 1);
        figure.Trans.LocalPosition = new(
            DEF_X + mst.result_home_spine_offset_x, DEF_Y + mst.result_home_spine_offset_y, 0);
        SpineCamera.Instance.Set(figure.GameObj!, Qv.Layer.MAIN_SPINE);
        figure.SetAnimation(is_win_ ? "GLAD" : "SAD", loop: !is_win_);
        if (is_win_) figure.AddAnimation("IDLE", true);
    }

    void ShowWord()
    {
        r_spine_.Visible = true;
        ae_bg_[AeId.ResultBG.ResultFringeL].Visible = is_win_;
        ae_bg_[AeId.ResultBG.ResultFringeR].Visible = is_win_;
        ae_bg_.PlayAndHold(AeId.ResultBG.In);
        ae_.PlayAndHold(is_win_ ? AeId.Result.Win : AeId.Result.Lose);
        if (is_win_)
        {
            Sound.Bgm.Play(Id.Bgm.tav_bgm_result, loop: false);
            SoundUtil.VoicePlay(leader_.CharaId, Id.VOICE_TYPE.BATTLE_VICTORY);
        }
        else
        {
            atlas_tips_ = Loader.Atlas.LoadAsync(Id.Atlas.Tips_Tips);
            Sound.Se.Play(Id.Se.JINGLE004_tav_jingle_lose);
        }
        timer_ = 0;
        state_ = State.Start;
    }

    void WaitAfterWord()
    {
        timer_ += Time.Delta;
        if (!UIBase.Tapped(GameUtil.DisplayTap) && timer_ <= WordSeconds) return;

        if (is_win_) ShowBoxes();
        else state_ = State.Tips;
    }

    void ShowBoxes()
    {
        word_.Go();
        ae_.Stop();
        // It follows at once when the boxes go.
        ui_result_last_.Load();
        var figure = r_spine_.Spine!.Trans;
        Tween.MoveX(this, figure, figure.LocalPosition.X - StepAside, StepSeconds);
        ui_select_reward_.Setup(ex_rewards_);
        ui_select_reward_.Open();
        state_ = State.SelectRewardEnd;
    }

    void Collect()
    {
        state_ = State.None;
        // Comes first, because this list decides whether the quest can be tried again.
        CallApi.GetOpenedQuest(null);
        var request = new ApiBattleGetReward(UserData.Battle.BattleLogID);
        WebUtility.Connect(request, _ =>
        {
            receive_ = request.Result;
            UserData.Player.SetStamina(receive_.stamina);
            UserData.Tutorial.Complete((int)Id.TUTORIAL_FLAGS.BATTLE_RESULT_03);
            ui_select_reward_.Close();
            ui_result_last_.Setup(receive_, ex_rewards_, is_first_);
            ui_result_last_.Open();
            state_ = State.Result;
        });
    }

    /// <summary>Applied only now, because the dialog shows the change from the old holdings to the reply.</summary>
    void TakeGrowth()
    {
        UserData.Player.SetData(receive_);
        UserData.Chara.SetData(receive_.charas);
        UserData.Deck.SetData(receive_.new_decks);
        IsRetry = ui_result_last_.IsRetry;
        state_ = State.End;
    }

    void ShowTips()
    {
        ae_tips_[AeId.DialogTips.TipsPos].Texture = atlas_tips_[0];
        ae_tips_[AeId.DialogTips.ButtonText].String = MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_CONFIRM];
        ae_tips_.Play(AeId.DialogTips.In, AeId.DialogTips.Loop);
        state_ = State.TipsEnd;
    }
}

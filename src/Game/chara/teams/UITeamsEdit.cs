using QvUtil;
using Layers = AeId.Organization;

/// <summary>
/// The team editor, hosted by home and by the field map: one page for each team. Every change is saved at once.
/// </summary>
public sealed partial class UITeamsEdit : UIBaseInOut
{
    enum eStep
    {
        None,
        Main,
        NameEdit,
    }

    const float DEF_X = -500, DEF_Y = -50, DEF_SCALE = .5f;

    /// <summary>Working copies of the teams, by number. The holdings change only when the server has agreed.</summary>
    DeckData[] temp_deck_ = [];

    /// <summary>The page that comes in during a swipe; it is empty otherwise.</summary>
    TeamPage next_page_;

    int select_deck_no_;
    eStep step_;
    UIDeckSelector selecter_;
    UISwipePage ui_page_;
    CharaFigure leader_;
    Qv.AePlayer bg_ae_;

    /// <summary>The leader has faded out for the swipe that is under way.</summary>
    bool leader_away_;

    /// <summary>It draws a background of its own.</summary>
    public bool BgOn { get; set; }

    /// <summary>A team's name is being typed: the host must not close the editor.</summary>
    public bool IsNameEdit => step_ == eStep.NameEdit && !AeInputField.Instance.IsOver;

    /// <summary>The working copy of the team shown.</summary>
    public DeckData Current => temp_deck_[select_deck_no_];

    public bool TapRecommend => ae_[Layers.RecommendedButton].Tap;

    public bool TapRight => ae_[Layers.DeckArrowR].Tap;

    public bool TapLeft => ae_[Layers.DeckArrowL].Tap;

    public bool TapLeader => Page.Ae[AeId.OrganizationDeck.LeaderChangeButton].Tap;

    /// <summary>The team's name, or the button beside it.</summary>
    public bool TapName =>
        Page.Ae[AeId.OrganizationDeck.DeckNameChangeButton].Tap || Page.Ae[AeId.OrganizationDeck.DeckNamePlate].Tap;

    /// <summary>The page of the team shown.</summary>
    internal TeamPage Page { get; private set; }

    /// <summary>It waits for the player: no page moves, and nothing loads or is sent.</summary>
    internal bool IsIdle => IsMain && step_ == eStep.Main && leader_.Loaded && !ui_page_.IsSlide;

    public override void Load()
    {
        if (load_check_) return;
        base.Load();
        LoadLayout(Id.Ae.Organization, Id.Atlas.Organization);
        bg_ae_ = Own(Id.Ae.OrganizationBg);
        var slots = new List<UITeamCharaIcon>();
        Page = Own(new TeamPage(atlas_, slots));
        next_page_ = Own(new TeamPage(atlas_, slots));
        leader_ = Own(CharaFigure.Standing(Qv.Layer.BACK_SPINE, static mst =>
            new(DEF_X + mst.team_spine_offset_x, DEF_Y + mst.team_spine_offset_y, DEF_SCALE * mst.team_spine_scale)));
    }

    public override void Init()
    {
        Label(Layers.RecommendedButtonText, Id.SYSTEM_TEXT.TEAM_RECOMMEND_LABEL);
        Page.Init();
        next_page_.Init();
        selecter_ = new(ae_, atlas_, 0);
        ui_page_ = new(
            Page.Ae, next_page_.Ae, ae_[Layers.DeckPos], null, UISwipePage.SLIDE_DELTA, UISwipePage.SLIDE_TIME,
            UISwipePage.SLIDE_RATIO)
        {
            SwipeSe = (int)Id.PkgSe.SE005_sys_window_open,
            Arrows = [ae_[Layers.DeckArrowL], ae_[Layers.DeckArrowR]],
            OnChange = ShowIncoming,
            OnEnd = EndSwipe,
            OnReturn = () => Select(select_deck_no_),
        };
    }

    public override void DispIn()
    {
        base.DispIn();
        temp_deck_ = [.. Enumerable.Range(0, UserData.Deck.Count)
            .Select(static no => UserData.Deck.GetByDeckNo(no)!.Clone())];
        ui_page_.Enable = ae_[Layers.DeckArrowR].Visible = ae_[Layers.DeckArrowL].Visible = temp_deck_.Length > 1;
        ui_page_.Play();
        Select(Math.Clamp(SaveLoad.Data.LastDeckNo, 0, temp_deck_.Length - 1));
        step_ = eStep.Main;
    }

    public override void UpdateUI()
    {
        if (step_ == eStep.NameEdit) UpdateNameEdit();
        if (step_ != eStep.Main) return;
        ui_page_.Main();
        // A tap on a moving page would edit the team that is leaving.
        if (!ui_page_.IsSlide) TakeTaps();
    }

    public override void DispOut()
    {
        base.DispOut();
        // The back button may have ended the writing.
        if (step_ == eStep.NameEdit) UpdateNameEdit();
        step_ = eStep.None;
        // Closed while it was still loading.
        if (ui_page_ == null) return;
        Page.Clear();
        next_page_.Clear();
        leader_.Destroy();
        ui_page_.Stop();
    }

    public override void Disp()
    {
        if (!Ready || IsEnd) return;
        ae_.Disp();
        ui_page_?.Disp();
        Page.DispSlots();
        next_page_.DispSlots();
    }

    /// <summary>The host fades it: the room is there before the editor comes, and still when it has gone.</summary>
    public void DispRoom(float alpha)
    {
        if (!BgOn || !Ready) return;
        if (!bg_ae_.Active) bg_ae_.Play();
        bg_ae_.Alpha = alpha;
        Qv.Graphic.SetLayer(Qv.Layer.BACK);
        bg_ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public override void Delete()
    {
        ui_page_?.Delete();
        ui_page_ = null!;
        base.Delete();
    }

    void TakeTaps()
    {
        if (TapRight) ui_page_.SwipeExec(UISwipePage.Direction.Right);
        else if (TapLeft) ui_page_.SwipeExec(UISwipePage.Direction.Left);
        else if (selecter_.UpdateMain()) Select(selecter_.SelectNo);
        else if (Tapped(TapRecommend)) AskRecommendation();
        else TakePageTaps();
    }

    /// <summary>The number of the team so many pages on, round the ends.</summary>
    int Neighbour(int direction) => (select_deck_no_ + direction + temp_deck_.Length) % temp_deck_.Length;

    void ShowIncoming(int direction)
    {
        if (!leader_away_) leader_.FadeOut();
        leader_away_ = true;
        Page.ShowArms([]);
        next_page_.Show(temp_deck_[Neighbour(direction)]);
    }

    void EndSwipe(int direction)
    {
        Page.TakeFigures(next_page_);
        Select(Neighbour(direction));
    }

    void Select(int no)
    {
        select_deck_no_ = no;
        selecter_.Select(no);
        next_page_.Clear();
        Reload();
    }

    /// <summary>Shows the current team as it is now.</summary>
    void Reload()
    {
        Page.Show(Current);
        if (!leader_.Show(Current.Leader) && leader_away_) leader_.FadeIn();
        leader_away_ = false;
    }
}

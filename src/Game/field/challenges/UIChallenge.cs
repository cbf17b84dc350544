using Layers = AeId.Challenge;
using Row = ScrollChallengeList.RecodeData;

/// <summary>
/// The shrine's wall of challenges, a screen of home: three tabs of rows to report, to deliver to, or to set out for.
/// </summary>
public sealed partial class UIChallenge : UIBaseHome
{
    public enum eToggles
    {
        None = -1,
        Daily,
        Main,
        Event,
        Max,
    }

    public enum eStep
    {
        /// <summary>The rows of the last tab slide out.</summary>
        None,
        Start,
        Main,
    }

    /// <param name="Story">The <c>story_id</c> of its challenges.</param>
    sealed record Tab(
        eToggles Toggle, int Story, Id.SYSTEM_TEXT Name, int Button, int Text, int Badge, int BadgeNumber);

    const int ListRows = 5;
    const float RowWidth = 1460, RowHeight = 190;

    /// <summary>The rows slide this far to the right, the first one within this many seconds.</summary>
    const float RowDistance = 2000, RowTime = .25f;

    /// <summary>In the order of <see cref="eToggles"/>.</summary>
    static readonly Tab[] tabs_ =
    [
        new(eToggles.Daily, 2, Id.SYSTEM_TEXT.CHALLENGE_DAILY, Layers.DailyButton, Layers.DailyText, Layers.DailyBadge,
            Layers.DailyBadgeNumber),
        new(eToggles.Main, 1, Id.SYSTEM_TEXT.CHALLENGE_NORMAL, Layers.NomalButton, Layers.NomalText, Layers.NomalBadge,
            Layers.NomalBadgeNumber),
        new(eToggles.Event, 3, Id.SYSTEM_TEXT.CHALLENGE_EVENT, Layers.EventButton, Layers.EventText, Layers.EvenBadge,
            Layers.EvenBadgeNumber),
    ];

    eStep step_;
    eToggles toggle_state_ = eToggles.None;
    ScrollChallengeList challenge_list_;

    /// <summary>The tab of the next opening only; None for the daily one.</summary>
    public static eToggles JumpTab { get; set; } = eToggles.None;

    public override bool Ready => challenge_list_ is { Ready: true } && base.Ready;

    int Story => tabs_[(int)toggle_state_].Story;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.Challenge, Id.Atlas.Challenge);
        challenge_list_ = SceneLists.Vertical<ScrollChallengeList>(
            nameof(ScrollChallengeList), ListRows, 1, new(RowWidth, RowHeight));
        challenge_list_.Load(Id.Ae.ChallengeList, atlas_);
    }

    public override void Init()
    {
        ae_.UpdatePos();
        challenge_list_.SetArea(ae_[Layers.ChallengeListPos]);
        foreach (var tab in tabs_) Label(tab.Text, tab.Name);
        Label(Layers.NoChallengeText, Id.SYSTEM_TEXT.CHALLENGE_LIST_NONE);
        Label(Layers.PreAllButtonText, Id.SYSTEM_TEXT.CHALLENGE_ALL_GET_BTN);
    }

    public override void DispIn()
    {
        base.DispIn();
        step_ = eStep.Start;
        ae_[Layers.NoChallengeText].Visible = false;
        ToggleChange(JumpTab == eToggles.None ? eToggles.Daily : JumpTab);
        UpdateBadge();
    }

    public override void DispOut()
    {
        base.DispOut();
        JumpTab = eToggles.None;
        step_ = eStep.None;
        challenge_list_?.MoveCompletedClear();
        challenge_list_?.Hide();
    }

    public override void UpdateUI()
    {
        if (step_ == eStep.Start) ShowRows();
        else if (step_ == eStep.Main) ReadTaps();
    }

    public override void Disp()
    {
        if (!Ready) return;
        base.Disp();
        challenge_list_.Disp();
    }

    public override void Delete()
    {
        JumpTab = eToggles.None;
        base.Delete();
        challenge_list_?.Delete();
        challenge_list_ = null!;
    }

    void ToggleChange(eToggles toggle)
    {
        toggle_state_ = toggle;
        foreach (var tab in tabs_)
        {
            var sprite = tab.Toggle == toggle
                ? AtlasId.Challenge.ChallengeStoryFrameOn
                : AtlasId.Challenge.ChallengeStoryFrame;
            ae_[tab.Button].Texture = atlas_[sprite];
        }
    }

    /// <summary>Badges count what can be reported. Deliveries are left out, here and by "receive all".</summary>
    void UpdateBadge()
    {
        foreach (var tab in tabs_)
        {
            var reached = UserData.Challenge.CountGoal(tab.Story);
            ae_[tab.Badge].Visible = reached > 0;
            ae_[tab.BadgeNumber].String = reached > 0 ? reached.ToString() : "";
            if (tab.Toggle != toggle_state_) continue;
            ae_[Layers.PreAllButton].Active = reached > 0;
            ae_[Layers.PreAllButtonBlack].Visible = reached <= 0;
        }
    }

    void ShowRows()
    {
        List<Row> rows =
        [
            .. MasterData.Challenges.Values
                .Where(row => row.story_id == Story && UserData.Challenge.ContainsKey(row.id))
                .Select(row => new Row(UserData.Challenge[row.id]))
                .OrderBy(row => row.Status)
                .ThenBy(row => row.MD.id),
        ];
        challenge_list_.SelectReset();
        challenge_list_.SlideIn(rows, RowDistance, RowTime);
        ae_[Layers.NoChallengeText].Visible = rows.Count == 0;
        UpdateBadge();
        step_ = eStep.Main;
    }

    void ReadTaps()
    {
        foreach (var tab in tabs_)
        {
            if (tab.Toggle == toggle_state_ || !Tapped(tab.Button)) continue;
            step_ = eStep.None;
            challenge_list_.MoveCompleted = () => step_ = eStep.Start;
            challenge_list_.MoveOut(RowTime, ScrollViewVerticalListBase.eMoveState.ALL);
            ToggleChange(tab.Toggle);
            return;
        }
        if (ae_[Layers.ChallengeListPos].Push) ReadRows();
        else if (Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
        else if (Tapped(Layers.PreAllButton)) ReceiveAll();
    }

    void ReadRows()
    {
        challenge_list_.MainUpdate();
        if (challenge_list_.SelectRecode is not { } row) return;
        if (!Tapped(challenge_list_.TapState == ScrollChallengeList.eTapState.Tap)) return;
        if (row.Status == Row.eStatus.ReportEnabled) Report(row);
        else if (row.Status == Row.eStatus.DeliveryEnabled) AskDelivery(row);
        else if (row.Status == Row.eStatus.Challenge) AskJump(row);
    }
}

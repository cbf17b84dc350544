using Engine;
using static Network.DebugApiChangeChallenge.ChallengeState;
using Row = ScrollChallengeList.RecodeData;
using Status = ScrollChallengeList.RecodeData.eStatus;
using SubScene = Home.SubScene;

namespace Game.Tests.Fields;

/// <summary>The wall of challenges: reports, deliveries, jumps, and the badges that follow them.</summary>
public sealed class ChallengeScreenTests
{
    internal static List<Row> Rows => Scenes.FindFirst<ScrollChallengeList>()!.RecodeDataList;

    /// <summary>Main, daily, event.</summary>
    static (string, string, string) Badges =>
        (Shown.Text("NomalBadgeNumber"), Shown.Text("DailyBadgeNumber"), Shown.Text("EvenBadgeNumber"));

    static GameHost Open(GameHost game, string tab = "DailyButton") =>
        game.Tap("ChallengeButton").UntilOn(SubScene.Challenge).Tap(tab).Wait(1);

    static GameHost TapRow(GameHost game, int id) =>
        game.TapEntry(Rows.FindIndex(row => row.MD.id == id), "ChallengeButton");

    static GameHost TakeReward(GameHost game) =>
        game.Until(() => DialogReward.Instance.IsMain).Tap("PreButton").UntilClosed().Wait(1).CheckHoldings();

    [Fact]
    public void AReportPaysAndBringsTheChallengesThatFollow()
    {
        using var game = Open(
            GameHost.AtHome(with: account => account.Challenge(1, STATE_CLEAR).Sake(1, 0)), "NomalButton")
            .Keep("challenges");
        Assert.Equal(("1", "1", ""), Badges);
        Assert.Equal([1, 2, 3], Rows.Select(row => row.MD.id));
        game.TapEntry(0, "ItemIconPos").Until(() => DialogDetail.Active).Tap("CloseButton").UntilClosed();

        var credit = UserData.Player.Credit;
        TakeReward(TapRow(game, 1));
        Assert.Equal(credit + 500, UserData.Player.Credit);
        Assert.Equal([2, 3, 4, 5, 6, 1], Rows.Select(row => row.MD.id));
        Assert.Equal((("", "1", ""), null), (Badges, Shown.Find("PreAllButton")));

        TakeReward(game.Tap("DailyButton").Wait(1).Tap("PreAllButton"));
        game.Tap("ReturnButton").UntilOn(SubScene.Home).Wait(1);
        Assert.Empty(Shown.All("ChallengeBadge"));
    }

    [Fact]
    public void ReceivingAllLeavesWhatItReachesForTheNextTap()
    {
        using var game = Open(GameHost.AtHome(with: account =>
        {
            foreach (var id in new[] { 1, 20, 21, 22, 23 }) account.Challenge(id, STATE_CLEAR);
        }));
        Assert.Equal(("1", "5", ""), Badges);
        TakeReward(game.Tap("PreAllButton")).Keep("challenges-daily");
        Assert.Equal((("1", "1", ""), 24, Status.ReportEnabled), (Badges, Rows[0].MD.id, Rows[0].Status));
        TakeReward(game.Tap("PreAllButton"));
        Assert.All(Rows, row => Assert.Equal(Status.Completed, row.Status));
    }

    [Fact]
    public void ADeliveryTakesItsGoodsAndPays()
    {
        using var game = GameHost.AtHome(with: account =>
            account.Challenge(19, STATE_RECEIVED).Material(17, 23).Sake(1, 1))
            .Wait(1);
        Assert.Single(Shown.All("ChallengeBadge"));
        Open(game, "EventButton").Keep("challenges-event");
        Assert.Equal(
            [Status.Challenge, Status.DeliveryEnabled, Status.DeliveryDisabled], Rows.Select(row => row.Status));
        Assert.Equal((("", "", ""), null), (Badges, Shown.Find("PreAllButton")));

        Assert.Contains("x23", TapRow(game, 28).Message);
        TakeReward(TapRow(game.Keep("challenges-delivery").Answer(right: false), 28).Answer());
        Assert.Equal((3, 50), (UserData.Material.GetQuantity(17), UserData.Item.GetQuantity(7)));
        game.Tap("ReturnButton").UntilOn(SubScene.Home).Wait(1);
        Assert.Empty(Shown.All("ChallengeBadge"));
    }

    [Fact]
    public void EveryJumpLeadsToItsPlace()
    {
        using var game = GameHost.AtHome(with: account => account.Challenge(1, STATE_RECEIVED));
        // The sample world's tables don't use all of the names.
        foreach (var screen in new[] { "CharaSell", "CharaRankUp", "ArmsMix", "FoodsMix", "CharaMix", "FoodsCreate" })
            Jump(screen).UntilOn(Enum.Parse<SubScene>(screen)).Wait(.5f).Tap("HomeButton").UntilOn(SubScene.Home);
        foreach (var unknown in new[] { "Battle", "Config", "Nowhere" })
            Jump(unknown).UntilOn(SubScene.Challenge).Tap("ReturnButton").UntilOn(SubScene.Home);
        Jump("Field").UntilAt(Field.TutorialState.Region).Tap("HomeButton").UntilOn(SubScene.Home);
        Jump("SakeBrewing").UntilScene("SakeBrewing");

        GameHost Jump(string place)
        {
            MasterData.Challenges[20].function_value = place;
            return TapRow(Open(game), 20).Answer();
        }
    }

    [Fact]
    public void AGoalOfTheFestivalLeadsToTheFestival()
    {
        using var game = GameHost.AtHome(with: account => account.OpenQuest(601).AllFlags());
        TapRow(Open(game, "EventButton"), 25).Answer().UntilOnMap().Keep("challenges-festival");
        Assert.Contains(601, FieldVisit.Rows<QuestElement>().Select(row => row.QuestId));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARewardOfYesterdayLeadsToTheNewDay(bool all)
    {
        using var game = Open(GameHost.AtHome(with: account => account.Challenge(20, STATE_CLEAR)));
        var credit = UserData.Player.Credit;
        game.Sleep(TimeSpan.FromHours(17));
        Assert.Equal(UserText.WEB_DATE_CHANGE_ERROR_TEXT, (all ? game.Tap("PreAllButton") : TapRow(game, 19)).Message);
        game.Answer().UntilTitle().Tap("Tap").UntilScene("Home");
        Assert.Equal(credit, UserData.Player.Credit);
        game.LogInAgain().CheckHoldings();
    }
}

using Step = Field.TutorialState;
using SubScene = Home.SubScene;

namespace Game.Tests.Fields;

/// <summary>What keeps a player from setting out, and how it is lifted: plays, keys and stamina.</summary>
public sealed class QuestLimitTests
{
    const int Festival = 601, Market = 701, Cellar = 811, OneMoreTicket = 8, Key = 9;

    static QuestElement Row => FieldVisit.Rows<QuestElement>()[0];

    [Theory]
    [InlineData("ItemButton", 0, 300)]
    [InlineData("CurrencyButton", 1, 280)]
    public void UsedUpPlaysAreRecovered(string button, int ticketsLeft, int currencyLeft)
    {
        using var game = GameHost.AtHome(with: account =>
            account.OpenQuest(Market).AllFlags().Win(Market, 3).Item(OneMoreTicket, 1).Currency(300));
        // The only region of its category opens at once.
        game.ToField().Tap("DayWeekTab")
            .UntilAt(Step.Quest)
            .TapEntry(0, "SpeGoodsPos03")
            .Wait(1)
            .Keep("field-no-plays");
        Assert.Equal(
            (true, "0", Step.Quest), (Row.QuestDisable, Shown.Text("ChallengeCountLeft"), FieldVisit.Map.CurrentState));

        game.TapEntry(0, "PlusButton")
            .Until(() => GameDialog.Active)
            .Tap("CloseButton")
            .UntilClosed()
            .UntilAt(Step.Quest)
            .CheckHoldings();
        Assert.True(SceneLists.View<QvUtil.AeScrollView>("QuestList").Object.Get<Engine.ScrollArea>()!.Vertical);
        Assert.True(Row.QuestDisable);

        game.TapEntry(0, "PlusButton").Tap(button).UntilClosed().UntilAt(Step.Quest).CheckHoldings();
        Assert.Equal(("3", null), (Shown.Text("ChallengeCountLeft"), Shown.Find("PlusButton")));
        Assert.Equal((ticketsLeft, currencyLeft), (UserData.Item.GetQuantity(OneMoreTicket), UserData.Player.Currency));
        game.TapEntry(0, "FrameBase").UntilAt(Step.Sortie);
    }

    [Fact]
    public void ThePlusButtonDoesNotChooseTheQuest()
    {
        using var game = GameHost.AtHome(with: account =>
            account.OpenQuest(Market).AllFlags().Win(Market, 1).Currency(300));
        game.ToField().Tap("DayWeekTab")
            .UntilAt(Step.Quest)
            .Wait(1)
            .Keep("field-plays")
            .TapEntry(0, "PlusButton")
            .Until(() => GameDialog.Active);
        // The day changes meanwhile: all plays are back, and nothing is paid.
        game.Sleep(TimeSpan.FromDays(1)).Tap("CurrencyButton").UntilClosed().UntilAt(Step.Quest).Wait(1);
        Assert.Equal(("3", 300), (Shown.Text("ChallengeCountLeft"), UserData.Player.Currency));
    }

    [Fact]
    public void ATicketQuestNeedsItsKey()
    {
        using var game = GameHost.AtHome(with: account => account.OpenQuest(Cellar).AllFlags());
        game.ToField().Tap("ChicketTab").UntilAt(Step.Quest).Wait(1).Keep("field-no-key").TapEntry(0, "FrameBase");
        Assert.Equal(MasterData.TextSystem[Id.SYSTEM_TEXT.FIELD_TICKET_ITEM_NONE], game.Message);
        game.Answer(right: false).UntilAt(Step.Quest).TapEntry(0, "FrameBase").Answer().UntilOn(SubScene.ShopItems);

        // The tab is remembered.
        game.LogInAgain(account => account.Item(Key, 1))
            .ToField()
            .TapEntry(0, "FrameBase")
            .UntilAt(Step.Quest)
            .Wait(1)
            .Keep("field-key");
        Assert.Equal((false, "1"), (Row.QuestDisable, Shown.Text("ItemIconNum")));
        game.TapEntry(0, "FrameBase").UntilAt(Step.Sortie);
    }

    [Fact]
    public void TheFestivalLeadsToItsChallengesAndItsShop()
    {
        using var game = GameHost.AtHome(with: account =>
            account.OpenQuest(621).AllFlags().Win(Festival, 2).Item(7, 120));
        game.Tap("EventButton").UntilAt(Step.Quest).Wait(1).Keep("field-festival");
        Assert.Equal([621, 611, 601], FieldVisit.Rows<QuestElement>().Select(row => row.QuestId));
        Assert.Equal(
            ("3", "120", null),
            (Shown.Text("ChallengeCountLeft"), Shown.Text("EventPointNum"), Shown.Find("MapButton")));
        var place = FieldVisit.Map.CameraPos;
        game.Press(new System.Numerics.Vector2(-900, 0)).MoveBy(400, 0).Release().Wait(.5f);
        Assert.Equal(place, FieldVisit.Map.CameraPos);

        game.Tap("PlusButton").Tap("CurrencyButton").UntilClosed().UntilAt(Step.Quest).CheckHoldings();
        Assert.Equal("5", Shown.Text("ChallengeCountLeft"));
        game.Tap("ReturnButton")
            .UntilAt(Step.Region)
            .Wait(1)
            .Keep("field-events")
            .TapEntry(0, "EventBannerPos")
            .UntilAt(Step.Quest);

        game.Tap("EventMissionButton").UntilOn(SubScene.Challenge).Wait(1);
        Assert.All(ChallengeScreenTests.Rows, row => Assert.Equal(3, row.MD.story_id));
        game.Tap("ReturnButton").UntilOn(SubScene.Home).Tap("ChallengeButton").UntilOn(SubScene.Challenge).Wait(1);
        Assert.All(ChallengeScreenTests.Rows, row => Assert.Equal(2, row.MD.story_id));

        game.Tap("ReturnButton").UntilOn(SubScene.Home).ToField().TapEntry(0, "EventBannerPos").UntilAt(Step.Quest);
        game.Tap("ExchangeButton")
            .Until(() => UIShopItems.JumpShopId == MasterData.EventTop[1].shop_list_id)
            .UntilOn(SubScene.ShopItems);
    }

    [Fact]
    public void AnEventWithAScheduleShowsItsPeriodAndItsDays()
    {
        using var game = GameHost.AtHome(with: account => account.OpenQuest(Festival).AllFlags());
        // The sample world's festival has none.
        MasterData.Region[6].event_id = MasterData.Challenges[25].event_id = 1;
        game.Tap("EventButton").UntilAt(Step.Quest).Wait(1).Keep("field-festival-period");
        Assert.Equal("2020/01/01〜2099/12/31", Shown.Text("PeriodText"));
        var days = Shown.Text("EventDaysText");
        game.Tap("EventMissionButton").UntilOn(SubScene.Challenge).Wait(1).Keep("challenges-timed");
        Assert.Equal(days, Assert.Single(Shown.All("TimeText")).String);
    }

    [Fact]
    public void StaminaOneShortIsRecoveredAndTheStartWorks()
    {
        using var game = GameHost.AtHome(with: account => account.Stamina(3));
        game.ToField().ToSortie(101)
            .Tap("QuestStartButton")
            .Answer(right: false)
            .UntilClosed()
            .Keep("field-sortie-short");
        Assert.Equal(("", "4/3"), (Shown.Text("StaminaNum"), Shown.Text("StaminaRedNum")));

        game.Tap("QuestStartButton")
            .Answer()
            .Until(() => DialogStaminaRecover.Instance.IsMain)
            .Wait(.2f)
            .Keep("stamina-dialog");
        Assert.Null(Shown.Find("RecoveryButton03"));
        game.Tap("RecoveryButton02").Wait(.5f).CheckHoldings();
        Assert.Equal(("53", null), (Shown.Text("StaminaNumLeft"), Shown.Find("RecoveryButton02")));
        game.Tap("CloseButton").UntilClosed().Step(2);
        Assert.Equal("4/53", Shown.Text("StaminaNum"));
        game.Tap("QuestStartButton").UntilScene("Battle").UntilWave();
    }

    [Fact]
    public void StaminaComesBackBeforeThePlayersEyes()
    {
        using var game = GameHost.AtHome(with: account => account.Stamina(3));
        var point = TimeSpan.FromMinutes(MasterData.Constants[Id.CONSTANTS.STAMINA_RECOVER_MINUTE]);
        game.ToField().ToSortie(101);
        Assert.Equal("4/3", Shown.Text("StaminaRedNum"));
        game.Sleep(point).Step();
        Assert.Equal(("4/4", ""), (Shown.Text("StaminaNum"), Shown.Text("StaminaRedNum")));

        DialogStaminaRecover.StaticOpen();
        game.Until(() => DialogStaminaRecover.Instance.IsMain).Sleep(point).Step();
        Assert.Equal("5", Shown.Text("StaminaNumLeft"));
    }

    [Fact]
    public void RecoveryGetsDearerAndHasACeiling()
    {
        using var game = GameHost.AtHome(with: account => account.Stamina(37).Currency(80));
        var full = MasterData.TextSystem[Id.SYSTEM_TEXT.STAMINA_RECOVER_ALREADY_MAX];
        foreach (var left in new[] { 60, 40, 0 })
        {
            game.Tap("StaminaButton").Tap("RecoveryButton01").Wait(.5f).CheckHoldings().Tap("RecoveryButton01");
            Assert.Equal((left, full), (UserData.Player.Currency, game.Message));
            game.Answer().Tap("CloseButton").UntilClosed().LogInAgain(account => account.Stamina(37));
        }
        game.Tap("StaminaButton").Tap("RecoveryButton01");
        Assert.Equal(MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CURRENCY_NOT_ENOUGH], game.Message);
        game.Answer(right: false).Tap("CloseButton").UntilClosed();

        game.LogInAgain(account => account.Stamina(899).Item(Id.CONSTANTS.STAMINA_RECOVER_HYPER_ITEM, 1));
        game.Tap("StaminaButton").Tap("RecoveryButton03").Wait(.5f).Tap("RecoveryButton02");
        Assert.Equal((999, full), (UserData.Player.Stamina, game.Message));
        game.Answer().CheckHoldings();
    }
}

using static PlayHost.BattlePlay;

namespace Game.Tests.Net;

/// <summary>A server may leave out any record of a reply: nothing is applied then, and the screen goes on.</summary>
public sealed class EmptyReplyTests
{
    /// <summary>From now on every reply is empty.</summary>
    static ScriptedServer Forget()
    {
        var server = new ScriptedServer { Otherwise = ScriptedServer.EmptyRecord() };
        ServerSetting.ProjectManagerSet(server.Address, ServerSetting.WebUrl, "");
        return server;
    }

    [Fact]
    public void AtTheShrineNobodyComes()
    {
        using var game = GameHost.AtHome().ToShrine();
        using var server = Forget();
        var friends = UserData.Chara.Count;
        game.Tap("VotiveButton").Answer().UntilTop().Tap("ReturnButton").UntilList();
        Assert.Equal(friends, UserData.Chara.Count);
    }

    [Fact]
    public void InTheBreweryNothingStartsOrOpens()
    {
        using var game = GameHost.AtHome(with: a => a.AllMaterials(50).Currency(5000)).ToBrewery().PickMaterials();
        using var server = Forget();
        var coins = UserData.Player.Credit;
        game.Brew(1).Tap("DeckArrowR").Wait(1).UntilBrewery().Tap("DeckOpenButton").Tap("YesButton").UntilBrewery();
        Assert.Equal((coins, 1), (UserData.Player.Credit, UserData.Building.Count));
    }

    [Fact]
    public void InTheKitchenTheRecipesDishShows()
    {
        using var game = GameHost.AtHome(with: a => a.AllMaterials(50)).ToDishes().ToRecipes();
        using var server = Forget();
        game.TapEntry(0, KitchenVisit.Plate).Tap("CookingBuildButton").Answer().UntilShown("Pot");
    }

    [Fact]
    public void AfterABattleTheResultShowsNoGains()
    {
        using var game = GameHost.AtHome(with: a => a.RaiseCharas(30)).SetOut(101).UntilWave();
        using var server = Forget();
        game.LetItPlay()
            .UntilShown("NextButton")
            .Wait(1)
            .Tap("NextButton")
            .UntilStep(Battle.TutorialState.ResultNext)
            .Wait(.5f)
            .Keep("result-empty");
    }
}

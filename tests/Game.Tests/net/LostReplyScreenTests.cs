using Network;
using static PlayHost.BreweryVisit;
using static PlayHost.KitchenVisit;

namespace Game.Tests.Net;

/// <summary>A reply is lost, the player answers the window about it, and the screen goes on as if nothing had been.</summary>
public sealed class LostReplyScreenTests
{
    const int Omelette = 1, FirstQuest = 101;

    [Fact]
    public void SummoningAndCookingSpendOnce()
    {
        using var game = GameHost.AtHome().ToShrine();
        var bottles = Bottles;
        var friends = UserData.Chara.Count;
        Resend(game.LoseReply(ApiCharacterSummon.method).Tap("VotiveButton").Answer()).UntilResult().CheckHoldings();
        Assert.Equal((bottles - 1, friends + 1), (Bottles, UserData.Chara.Count));

        Resend(game.LoseReply(ApiIndividualValueFix.method).Tap("ResultChackButton")).UntilTop().LogInAgain();
        var credit = UserData.Player.Credit;
        game.ToDishes().ToRecipes().TapDishKind(Omelette);
        Resend(game.LoseReply(ApiFoodCooking.method).Tap("CookingBuildButton").Answer());
        game.Until(() => Shows("Pot")).Until(() => !Shows("Pot")).CheckHoldings();
        Assert.Equal((credit - MasterData.Foods[Omelette].make_credit, 1), (UserData.Player.Credit, UserData.Foods.Count));
    }

    [Fact]
    public void APackAndAWonBattlePayOnce()
    {
        using var game = GameHost.AtHome(with: account => account.AllFlags().RaiseCharas(40));
        var pack = MasterData.PayShop.GetIndex(0);
        game.OpenCurrencyShop().OrderPack(pack.name).LoseReply(ApiPurchase.method).Tap("OrderYesButton");
        Resend(game).Acknowledge().Tap("CloseButton").UntilClosed().CheckHoldings();
        Assert.Equal(pack.price, UserData.Player.MonthPay);

        var quest = MasterData.Quest[FirstQuest];
        game.SetOut(FirstQuest).LetItPlay().LoseReply(ApiBattleFinish.method).UntilFightEnds();
        Resend(game).LoseReply(ApiBattleGetReward.method);
        game.UntilStep(Battle.TutorialState.SelectReward).Tap("GetTapAreaBR");
        Resend(game.UntilStep(Battle.TutorialState.SelectRewardFirst).Tap("NextButton"));
        game.UntilStep(Battle.TutorialState.ResultNext).Tap("NextButton").UntilBattleLeft().CheckHoldings();
        Assert.InRange(UserData.Player.Exp, quest.player_exp, quest.player_exp * 2 - 1);
    }

    /// <summary>The game has counted one point for all that time; on the server the stamina is full.</summary>
    [Fact]
    public void StaminaThatCameBackWhileTheMachineSleptIsNotSold()
    {
        using var game = GameHost.AtHome(with: account => account.Stamina(3).Currency(80));
        game.Sleep(TimeSpan.FromHours(10)).Tap("StaminaButton").Tap("RecoveryButton01").Settled().CheckHoldings();
        Assert.Equal((UserData.Player.StaminaMax, 80), (UserData.Player.Stamina, UserData.Player.Currency));
    }

    static GameHost Resend(GameHost game)
    {
        Assert.Equal(UserText.WEB_NORMAL_ERROR_TEXT, game.Message);
        return game.Answer();
    }
}

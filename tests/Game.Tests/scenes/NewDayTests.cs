/*
 * Leaves the game open past the end of a day and checks what the next homecoming brings. Both
 * tests walk away from home, let time pass with Sleep, and return through ComeHome before BeginDay
 * leads on through the title. One then counts presents and the daily login goal, also after the
 * clock has been moved. The other checks that a summon, a payment and a story begun the day before
 * are still dealt with.
 */
using Network;
using static PlayHost.BreweryVisit;

namespace Game.Tests.Play;

/// <summary>The game is left open overnight: the next homecoming leads over the title into the new day.</summary>
public sealed class NewDayTests
{
    /// <summary>A quest behind the one whose victory is celebrated by a story at home.</summary>
    const int LaterQuest = 401;

    /// <summary>
    /// Waits only until a home scene exists. What comes up after that is left to the caller, by
    /// BeginDay or UntilOn.
    /// </summary>
    static GameHost ComeHome(GameHost game) =>
        game.Tap("HomeButton").Until(() => HomeVisit.Scene != null, "the home scene");

    [Fact]
    public void ItBringsTheDaysCalendarsShopAndGoalsOnce()
    {
        using var game = GameHost.AtHome();
        var gifts = UserData.Present.Count;
        var goal = MasterData.Challenges.Values.First(goal =>
            goal.action_type == Id.CHALLENGE_ACTION_TYPES.LOGIN && goal.period_type == Id.CHALLENGE_PERIOD_TYPES.DAILY);
        ComeHome(game.ToField().Sleep(TimeSpan.FromHours(20))).Wait(1).Keep("new-day");
        game.BeginDay().Until(() => UILoginBonus.Mode == UILoginBonus.eMode.Login, "the calendars");
        game.PassCalendars().ClosePage().CheckHoldings();
        // Each calendar adds one present: with 4 presents before and 3 calendars there must be 7,
        // and the login goal counts 1.
        Assert.Equal((gifts + MasterData.LoginBonus.Count, 1), (UserData.Present.Count, UserData.Challenge[goal.id].Count));

        // The clock goes back into the day before, and on again.
        foreach (var hours in new[] { -5, 5 })
        {
            // The clock goes back five hours and then forward by five, so it crosses the change of
            // day again. The counts below must not grow a second time.
            ComeHome(game.ToField().SetClock(TimeSpan.FromHours(hours)).UntilIdle()).UntilOn(Home.SubScene.Home);
            game.StartAgain().UntilOn(Home.SubScene.Home).CheckHoldings();
        }
        Assert.Equal((gifts + MasterData.LoginBonus.Count, 1), (UserData.Present.Count, UserData.Challenge[goal.id].Count));
    }

    [Fact]
    public void AStoryASummonAndAPurchaseStillWaitAfterwards()
    {
        using var game = GameHost.AtHome();
        var summon = new ApiCharacterSummon.SendData { user_sake_id = UserData.Sake.Values.First().UID, count = 1 };
        game.ToField().Beside(account => account.OpenQuest(LaterQuest).Send<ApiCharacterSummon.ResultData>(summon));
        // Paid while away from home and not yet credited: only after the new day has begun must
        // the 60 be there and nothing be pending.
        Shopping.Store.Pay("drops_0060", UserData.Player.TavelinID);
        ComeHome(game.Sleep(TimeSpan.FromDays(1)));

        game.BeginDay().Answer().UntilResult().Tap("ResultChackButton").UntilList().CheckHoldings();
        Assert.Equal((60, 0), (UserData.Player.PayCurrency, Shopping.Store.Pending.Count));
        game.Tap("ReturnButton").PassCalendars();
        Assert.True(Script.Player.Active, "the story plays");
        game.Read().UntilIdle().ClosePage().CheckHoldings();
    }
}

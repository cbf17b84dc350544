/*
 * Lets the machine sleep or moves its clock while the game runs, and checks stamina, batches,
 * notices and a fight afterwards. Sleep lets time pass, whereas SetClock shifts the clock by the
 * given span, forward or back. AtHomeWithBatches prepares the brewing tests. CheckHoldings follows
 * the changes in each test, so that a wrong reckoning of time shows up there as well.
 */
using Engine;
using static PlayHost.BreweryVisit;

namespace Game.Tests.Play;

/// <summary>The machine sleeps, or its clock is set, while the game is open.</summary>
public sealed class SleepTests
{
    /// <summary>
    /// Starts with one point of stamina, so that recovery is visible, and brews the given number of
    /// batches. Without atHome the game stays in the brewery.
    /// </summary>
    static GameHost AtHomeWithBatches(int count, bool atHome)
    {
        var game = GameHost.AtHome(with: account => account.Stamina(1).AllMaterials(99).AllItems(9));
        game.ToBrewery().PickMaterials().Brew(count);
        return atHome ? game.Tap("ReturnButton").UntilOn(Home.SubScene.Home) : game;
    }

    [Fact]
    public void AllThatWasDueOvernightIsThereInTheMorning()
    {
        using var game = AtHomeWithBatches(5, atHome: true);
        Assert.Equal(("1", 0), (Shown.Text("StaminaNumLeft"), Shown.All("BoardBadge").Length));
        List<string> notices = [];
        void Note(string title, string body) => notices.Add(title);
        Notifications.Due += Note;
        game.Sleep(TimeSpan.FromHours(8)).Wait(.5f).Keep("home-after-sleep");
        Notifications.Due -= Note;
        Assert.Equal(("38", 1), (Shown.Text("StaminaNumLeft"), Shown.All("BoardBadge").Length));
        // The order counts: stamina is full before the batches are reported. Five batches of one
        // building give one notice, not five.
        Assert.Equal(
            [MasterData.TextSystem[Id.SYSTEM_TEXT.PUSH_STAMINA_TITLE], FirstBuilding.Name], notices);

        game.CheckHoldings().ToBrewery().Wait(1).Keep("brewery-after-sleep");
        // Taken from the last entry to the first, 4 down to 0, so that removing one cannot shift
        // those still to be taken.
        for (var left = 5; left > 0; left--) game.TapEntry(left - 1, "GetButton").TakeReward();
        game.CheckHoldings();
    }

    [Fact]
    public void ABatchIsNotFinishedAnyMoreWhenTheClockGoesBack()
    {
        using var game = AtHomeWithBatches(1, atHome: false);
        game.SleepUntilBatch(0).UntilBrewery();
        Assert.Equal(1, FirstBuilding.GetCompleteNum());
        game.SetClock(-TimeSpan.FromHours(1)).UntilBrewery().Wait(1).Keep("brewery-clock-back");
        Assert.Equal(0, FirstBuilding.GetCompleteNum());
        // The hour that was taken away is slept through again, after which the batch must be
        // finished and can be collected.
        game.CheckHoldings().Sleep(TimeSpan.FromHours(1)).TapEntry(0, "GetButton").TakeReward().CheckHoldings();
    }

    [Fact]
    public void ABatchTakesItsOwnTimeAfterTheClockWasAYearAhead()
    {
        var year = TimeSpan.FromDays(365);
        using var game = AtHomeWithBatches(1, atHome: false);
        // The first batch is collected a year ahead and a new one begun there, so its start lies
        // in the future once the clock is back.
        game.SetClock(year).UntilBrewery().TapEntry(0, "GetButton").TakeReward().Brew(1);
        game.SetClock(-year).UntilBrewery().Wait(1).Keep("brewery-year-back");
        // The time left must be that of an ordinary batch, below twenty minutes, and not a year
        // more.
        Assert.StartsWith("00:1", Shown.Text("RemainingTimeNumber"));
        game.CheckHoldings();
    }

    [Fact]
    public void AFightGoesOnWhereItWasAndFollowsTheClockWhenItEnds()
    {
        using var game = GameHost.AtHome(with: account => account.FullTeam(9).Stamina(10));
        game.SetOut(MasterData.Quest.GetIndex(0).id).UntilWave();
        var time = Time.SinceScene;
        game.Sleep(TimeSpan.FromMinutes(10));
        // Ten minutes asleep may add at most half a second to the fight's own time.
        Assert.InRange(Time.SinceScene - time, 0, .5f);
        game.CheckHoldings();

        game.SetClock(-TimeSpan.FromHours(1));
        // Setting the clock during a fight must not start a request. The game's time is compared
        // with the clock only after the fight, where two seconds of difference are allowed.
        Assert.False(Network.System.Active);
        game.LetItPlay().TakeFreeBoxes();
        Assert.Equal(0, (Clock.Now - GameUtil.NowTime).TotalSeconds, 2.0);
        game.Tap("NextButton").UntilBattleLeft().CheckHoldings();
    }

    [Fact]
    public void StaminaOfAClockThatWasSetBackIsKeptWhenItIsSetAgain()
    {
        using var game = GameHost.AtHome(with: account => account.Stamina(10));
        game.SetClock(-TimeSpan.FromHours(1)).UntilIdle().Sleep(TimeSpan.FromMinutes(20));
        var stamina = UserData.Player.Stamina;
        game.SetClock(TimeSpan.FromMinutes(20)).UntilIdle().CheckHoldings();
        // Twenty minutes after the clock was set back, stamina must have risen from 10 to at least
        // 15. Moving the clock on by another twenty must add at least 5 more: a reading of 16
        // needs 21 or more at the end.
        Assert.InRange(stamina, 15, UserData.Player.Stamina - 5);
    }
}

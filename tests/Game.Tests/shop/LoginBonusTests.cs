/*
 * Checks the login calendars: at the first login of a day, from the menu's list, and with changed
 * data. Days pass through Sleep followed by a new start or login, and each step waits for a
 * dialog's IsMain or IsEnd before the next tap. Expected texts are computed from the same master
 * tables that the game reads. Gifts counts unreceived presents, which tells whether a calendar has
 * really paid.
 */
using System.Threading.Tasks;
using LoginBonus;
using static PlayHost.Shopping;
using static PlayHost.Wording;
using static Id.SYSTEM_TEXT;

namespace Game.Tests.Shops;

/// <summary>The calendars with which a day begins.</summary>
public class LoginBonusTests
{
    static GameHost NextDay(GameHost game) => game.Sleep(TimeSpan.FromDays(1)).StartAgain();

    static int Gifts => UserData.Present.Values.Count(present => !present.Received);

    [Fact]
    public void TheFirstLoginOfADayShowsBothCalendarsAndLaterOnesNone()
    {
        using var game = GameHost.AtHome();
        var before = Gifts;
        NextDay(game).UntilScene("Home");
        // A bonus that the tables lack is skipped.
        UserData.LoginBonus.ResultList.Insert(1, new() { lbid = 99, day = 1 });
        // Waiting for the Login mode first matters, because the inserted bonus 99 must be in the
        // list before the calendars are worked through.
        game.Until(() => UILoginBonus.Mode == UILoginBonus.eMode.Login).Until(() => Sound.Voice.Playing, 5);
        foreach (var bonus in MasterData.LoginBonus.Values)
        {
            // This is the second login day, and the list counts from 0, so index 1 is today and
            // index 2 tomorrow.
            var today = Calendars.Days(bonus.id)[1];
            game.Until(() => GetDialog.Instance.IsMain).Wait(.8f).Keep($"login-gift-{bonus.id}");
            Assert.Equal((today.Gift().Name, today.present_text), (Shown.Text("ItemNameText"), Shown.Text("ItemText")));
            game.Tap("PreButton").Until(() => GetDialog.Instance.IsEnd).Wait(.3f).Keep($"login-calendar-{bonus.id}");

            // The next big gift is the first framed day after today, and the text counts the days
            // to it: a framed day 7 would read 5.
            var nextBig = Calendars.Days(bonus.id).First(day => day.day > 2 && day.frame == 1);
            Assert.Equal(Text(LOGINBONUS_BONUS_TEXT_01, nextBig.day - 2), Shown.Text("BonusText01"));
            // Looks at all 28 possible days, so a mark on a wrong or second day fails too.
            Assert.Equal([2], Enumerable.Range(1, 28).Where(day => Shown.All($"TodayFlame{day}").Length > 0));
            game.Tap("ItemIcon1603").Until(() => DialogDetail.Active).Layer("CloseButton");
            Assert.Equal(Calendars.Days(bonus.id)[2].Gift().Name, Shown.Text("ItemNameText"));
            game.Tap("CloseButton").Until(() => !DialogDetail.Active).Tap("PreButton").UntilClosed();
        }
        game.UntilOn(Home.SubScene.Home).ClosePage().CheckHoldings();
        // One gift for each of the two calendars; the skipped bonus adds none.
        Assert.Equal(before + 2, Gifts);

        // Reaching Home without a tap on any calendar, with the gifts unchanged, shows that the
        // second start of the day brings none.
        game.StartAgain().Until(() => HomeVisit.Scene?.Current is not (null or Home.SubScene.None));
        Assert.Equal((Home.SubScene.Home, before + 2), (HomeVisit.Scene.Current, Gifts));
    }

    [Fact]
    public void TheMenusListOpensACalendarWithoutTheGift()
    {
        using var game = GameHost.AtHome();
        // AtHome was day 1, so thirteen more logins lead to day 14. Wait blocks until each login
        // is done; otherwise the clock could move on first and a day would be missed.
        for (var day = 2; day <= 14; day++)
            game.Sleep(TimeSpan.FromDays(1)).Beside(account => Task.Run(account.Player.LogIn).Wait());
        game.LogInAgain().Tap("SubMenuButton").Tap("LoginBonusButton").Entry(1, "BannerArea");
        game.Wait(.5f).Keep("login-list")
            .TapEntry(1, "BannerArea")
            .Until(() => CalendarSpecial.Instance.IsMain)
            .Wait(.5f);
        // The gift dialog belongs to the daily login only and must stay closed when a calendar is
        // opened from the list.
        Assert.True(GetDialog.Instance.IsEnd);
        // The last day is its own next big gift.
        Assert.Equal(Text(LOGINBONUS_BONUS_TEXT_01, 0), Shown.Text("BonusText01"));

        game.Tap("PreButton").Until(() => CalendarSpecial.Instance.IsEnd).TapEntry(0, "BannerArea");
        game.Until(() => CalendarNormal.Instance.IsMain).Wait(.5f).Keep("login-calendar-day-14");
        // On day 14 this calendar's next big gift is seven days away, on day 21.
        Assert.Equal(Text(LOGINBONUS_BONUS_TEXT_01, 7), Shown.Text("BonusText01"));
        game.Tap("PreButton").Until(() => CalendarNormal.Instance.IsEnd).Tap("CloseButton").UntilOn(Home.SubScene.Home);
    }

    /// <summary>No sample bonus has an end or outlasts its days, so the game's copies are changed.</summary>
    [Fact]
    public void ABonusWithAScheduleShowsItsEndAndADayBeyondTheBookMarksNone()
    {
        using var game = GameHost.AtHome();
        // The changes are made before the list is opened, so that its rows are built from them.
        // Day 20 lies beyond the 14 days of this calendar.
        var schedule = MasterData.EventSchedule.Values[0];
        var state = UserData.LoginBonus.ResultList[1];
        MasterData.LoginBonus[state.lbid].event_id = schedule.id;
        state.day = 20;

        game.Tap("SubMenuButton").Tap("LoginBonusButton").Entry(1, "BannerArea");
        game.Wait(.5f).Keep("login-list-end");
        // Only the changed bonus has a schedule, so exactly one row may show an end.
        Assert.Equal(Text(PRESENT_LIST_DEADLINE, schedule.finish_at), Assert.Single(Shown.All("DaysText")).String);

        game.TapEntry(1, "BannerArea").Until(() => CalendarSpecial.Instance.IsMain).Wait(.5f).Keep("login-end");
        Assert.Contains(schedule.finish_at, Shown.All("DaysText").Select(layer => layer.String));
        Assert.DoesNotContain(Enumerable.Range(1, 14), day => Shown.All($"TodayFlame{day}").Length > 0);
        Assert.Equal(Text(LOGINBONUS_BONUS_TEXT_01, 0), Shown.Text("BonusText01"));
    }
}

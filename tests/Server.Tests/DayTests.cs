using System.Threading.Tasks;
using Engine;

namespace Server.Tests;

public class DayTests
{
    [Fact]
    public async Task ANewDayBringsTheNextGiftsOfTheCalendars()
    {
        using var server = new TestServer();
        var morning = Clock.Now.Date.AddDays(2).AddHours(MasterData.Constants[Id.CONSTANTS.DAY_START_TIME]);
        GoTo(morning.AddMinutes(-10));
        var player = await server.NewPlayer().Enter();
        Assert.Equal((1, 1), await DayAndGifts());
        GoTo(morning.AddMinutes(-5));
        Assert.Equal((1, 1), await DayAndGifts());
        Assert.Equal(1, await Logins());

        GoTo(morning.AddMinutes(5));
        Assert.Equal(0, await Logins());
        Assert.Equal((2, 2), await DayAndGifts(firstOfDay: true));
        Assert.Equal(1, await Logins());
        GoTo(morning.AddDays(40));
        Assert.Equal((3, 3), await DayAndGifts(firstOfDay: true));

        static void GoTo(DateTime time) => Clock.Offset += time - Clock.Now;

        // Besides them there is the present for new players.
        async Task<(int Day, int Gifts)> DayAndGifts(bool firstOfDay = false)
        {
            var calendars = (await player.LogIn()).login_bonus;
            Assert.All(calendars, calendar => Assert.Equal(firstOfDay, calendar.disp));
            var presents = (await player.Ask<ApiUserPresentList.ResultData>(new ApiUserPresentList.SendData())).presents;
            return (calendars[0].day, (presents.Length - 1) / calendars.Length);
        }

        async Task<int> Logins()
        {
            var daily = MasterData.Challenges.Values.First(goal =>
                goal.action_type == Id.CHALLENGE_ACTION_TYPES.LOGIN && goal.period_type == Id.CHALLENGE_PERIOD_TYPES.DAILY);
            var list = await player.Ask<ApiChallengeList.ResultData>(new ApiChallengeList.SendData());
            return list.challenges.First(row => row.cid == daily.id).cnt;
        }
    }
}

using System.Threading.Tasks;
using Engine;

namespace Server.Tests;

public class DayTests
{
    [Fact]
    public async Task ANewDayBringsTheNextGiftOfTheCalendar()
    {
        using var server = new TestServer();
        var morning = Clock.Now.Date.AddDays(2).AddHours(MasterData.Constants[Id.CONSTANTS.DAY_START_TIME]);
        GoTo(morning.AddMinutes(-10));
        var player = await server.NewPlayer().Enter();
        Assert.Equal((1, 2), await DayAndPresents());
        GoTo(morning.AddMinutes(-5));
        Assert.Equal((1, 2), await DayAndPresents());
        Assert.Equal(1, await Logins());

        GoTo(morning.AddMinutes(5));
        Assert.Equal(0, await Logins());
        Assert.Equal((2, 3), await DayAndPresents());
        Assert.Equal(1, await Logins());
        GoTo(morning.AddDays(40));
        Assert.Equal((3, 4), await DayAndPresents());

        static void GoTo(DateTime time) => Clock.Offset += time - Clock.Now;

        async Task<(int, int)> DayAndPresents()
        {
            var bonus = (await player.LogIn()).login_bonus[0];
            Assert.False(bonus.disp);
            return (bonus.day, (await player.Ask<ApiUserPresentList.ResultData>(new ApiUserPresentList.SendData())).presents.Length);
        }

        async Task<int> Logins()
        {
            var daily = MasterData.Challenges.Values.First(goal => goal.action_type == Id.CHALLENGE_ACTION_TYPES.LOGIN && goal.period_type == Id.CHALLENGE_PERIOD_TYPES.DAILY);
            return (await player.Ask<ApiChallengeList.ResultData>(new ApiChallengeList.SendData())).challenges.First(row => row.cid == daily.id).cnt;
        }
    }
}

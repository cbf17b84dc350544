using Game.Tests.Data;

namespace Game.Tests.Fields;

public class ChallengeProgressTests
{
    [Theory]
    [InlineData(Id.CHALLENGE_ACTION_TYPES.LOGIN, 3, false, true)]
    [InlineData(Id.CHALLENGE_ACTION_TYPES.LOGIN, 2, false, false)]
    [InlineData(Id.CHALLENGE_ACTION_TYPES.LOGIN, 9, true, false)]
    [InlineData(Id.CHALLENGE_ACTION_TYPES.SUPPLY_ARMS, 0, false, true)] // the player holds enough of them
    [InlineData(Id.CHALLENGE_ACTION_TYPES.SUPPLY_MATERIAL, 9, false, false)] // and none of these
    public void ARewardWaitsOnceItsGoalIsReached(Id.CHALLENGE_ACTION_TYPES action, int count, bool received, bool waits)
    {
        World.Begin(file => file.Challenges = [new() { id = 7, goal = 3, action_type = action, param_1 = 50 }]);
        UserData.Arms.SetData([new() { uid = 1, aid = 50, qty = 3 }]);
        Assert.False(ChallengeProgress.CheckAchieve());
        ChallengeProgress.SetData([new() { cid = 7, cnt = count, fin = received }]);
        Assert.Equal(waits, ChallengeProgress.CheckAchieve());
    }

    [Fact]
    public void AChallengeThatTheTablesDoNotKnowIsIgnored()
    {
        World.Begin();
        ChallengeProgress.SetData([new() { cid = 77, cnt = 5 }]);
        Assert.Equal((false, 0), (ChallengeProgress.CheckAchieve(), UserData.Challenge.CountGoal(1)));
    }
}

namespace Game.Tests;

/// <summary>The beginning of what ./bench journey plays to its end.</summary>
public class JourneyTests
{
    /// <summary>The first region's quest of the second difficulty. It opens behind the boss of the second region.</summary>
    const int Goal = 111;

    [Fact]
    public void ANewPlayerClearsTheFirstRegionInOneSittingAndGrowsOnTheWay()
    {
        using var journey = new Journey();
        var atFirst = UserData.Deck.GetByDeckNo(0)!.TotalFightPower;
        Assert.True(journey.TravelTo(Goal, mostDays: 1));

        var sitting = Assert.Single(journey.Diary.Sittings);
        Assert.True(sitting.Power > 2 * atFirst, $"The team's power has gone from {atFirst} to {sitting.Power}.");
    }
}

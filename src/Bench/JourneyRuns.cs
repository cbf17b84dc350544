using PlayHost;

/// <summary>
/// The economy: a new player's whole way to the last boss, sitting by sitting, and what was gained on it.
/// </summary>
public static class JourneyRuns
{
    const int MostDays = 21;

    /// <summary>The word on the command line for a player who never fuses, ranks up, cooks or forges.</summary>
    const string Ungrown = "ungrown";

    public static void Run()
    {
        var words = Environment.GetCommandLineArgs()[2..];
        var seed = words.Except([Ungrown]).Select(int.Parse).FirstOrDefault(1);
        using var journey = new Journey(seed, grows: !words.Contains(Ungrown));
        Console.WriteLine("day  minutes  battles  player  power  members  level  rank  credit");
        journey.Diary.Closed += sitting => Console.WriteLine(
            $"{sitting.Day,3} {sitting.Length.TotalMinutes,8:F0} {sitting.Battles,8} " +
            $"{sitting.PlayerLevel,7} {sitting.Power,6} " +
            $"{sitting.Members,8} {sitting.Level,6:F0} {sitting.Rank,5:F1} {sitting.Credit,7}");
        var arrived = journey.TravelTo(Journey.LastQuest, MostDays);
        Console.WriteLine(arrived
            ? $"The last boss fell on day {Diary.Today}.\n"
            : $"The last boss stands after {MostDays} days.\n");
        journey.Diary.Print(Console.Out);
    }
}

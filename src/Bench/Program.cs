/// <summary>
/// Without a name prints the table of what the game promises. With one it runs the measurements whose name begins so.
/// </summary>
public static class Bench
{
    static readonly (string Name, Action Run)[] all =
    [
        (nameof(TourRuns), TourRuns.Run),
        (nameof(BattleRuns), BattleRuns.Run),
        (nameof(QuestRuns), QuestRuns.Run),
        (nameof(PaceRuns), PaceRuns.Run),
        (nameof(AimlessRuns), AimlessRuns.Run),
        (nameof(JourneyRuns), JourneyRuns.Run),
        (nameof(DoubleClickRuns), DoubleClickRuns.Run),
        (nameof(PictureRuns), PictureRuns.Run),
        (nameof(StartRuns), StartRuns.Run),
        (nameof(ServerRuns), ServerRuns.Run),
        (nameof(ReadmePictures), ReadmePictures.Run),
    ];

    /// <summary>The tour comes first: it measures the memory of the whole process.</summary>
    static readonly Action[] promises = [TourRuns.Run, StartRuns.Run, BattleRuns.Run, PictureRuns.Run];

    public static void Main(string[] args)
    {
        Engine.Log.ToConsole = false;
        TestHost.StaticValues.Remember();
        if (args is not [var name, ..])
        {
            foreach (var run in promises) run();
            return;
        }

        var wanted = Array.FindAll(all, run => run.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase));
        foreach (var (_, run) in wanted) run();
        if (wanted.Length == 0) Console.WriteLine($"Nothing is measured under the name {name}.");
    }
}

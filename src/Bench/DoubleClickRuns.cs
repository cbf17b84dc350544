using PlayHost;

/// <summary>Clicks every button of every screen once and twice; prints where the second did something.</summary>
public static class DoubleClickRuns
{
    /// <summary>Steps between the two presses: a tenth to a third of a second.</summary>
    static readonly int[] pauses = [3, 5, 7, 8, 10];

    public static void Run()
    {
        var words = Environment.GetCommandLineArgs();
        var deepest = words.Length > 2 ? int.Parse(words[2]) : 5;
        var walk = DoubleClicks.Walk(pauses, deepest);
        foreach (var fault in walk.Faults) Console.WriteLine(fault);
        Console.WriteLine(
            $"double clicks: {walk.Faults.Count} faults at {walk.Tried} buttons on {walk.Screens.Count} screens");
    }
}

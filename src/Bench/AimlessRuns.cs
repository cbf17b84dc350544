using PlayHost;

/// <summary>
/// Many players without a plan; prints what each one that fails has done. <c>./bench aimless FIRST COUNT</c> chooses
/// the seeds.
/// </summary>
public static class AimlessRuns
{
    const int Outings = 8;

    public static void Run()
    {
        var words = Environment.GetCommandLineArgs();
        var first = words.Length > 2 ? int.Parse(words[2]) : 0;
        var count = words.Length > 3 ? int.Parse(words[3]) : 20;
        Engine.Log.ToConsole = false;
        StaticValues.Remember();
        var failed = Enumerable.Range(first, count).Count(Fails);
        Console.WriteLine($"aimless play: {failed} of {count} seeds fail; {AimlessPlayer.Sent.Count} kinds of request sent");
        Console.WriteLine(string.Join(" ", AimlessPlayer.Sent.Select(p => $"{p.Key.Name[3..]}:{p.Value.Count}").Order()));
        Console.WriteLine(string.Join(" ", AimlessPlayer.Stat.Select(p => $"{p.Key}:{p.Value.Item1}/{p.Value.Item2:F0}s").Order()));
    }

    static bool Fails(int seed)
    {
        try
        {
            AimlessPlayer.Play(seed, Outings);
            Console.WriteLine($"ok {seed}");
            return false;
        }
        catch (Exception fault)
        {
            Console.WriteLine(fault);
            return true;
        }
    }
}

using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Starts the game several times and reads when it says that it shows something and that the title can be tapped. Needs
/// a display.
/// </summary>
public static class StartRuns
{
    const int Runs = 5;

    /// <summary>
    /// Seconds on the way to the title that are meant to pass: the notice, its two fades and that of the title.
    /// </summary>
    const double Notice = 2 + 3 * .5;

    public static void Run()
    {
        var program = Path.GetFullPath(Path.Combine(
            AppContext.BaseDirectory,
            "..",
            "..",
            "..",
            "play",
            OperatingSystem.IsWindows() ? "Desktop.exe" : "Desktop"));
        var data = Directory.CreateTempSubdirectory("bench").FullName;
        var runs = Enumerable.Range(0, Runs).Select(_ => Start(program, data)).ToArray();
        Directory.Delete(data, true);
        if (Array.Exists(runs, run => run.Title == 0))
        {
            Console.WriteLine("start: no title; is there a display?");
            return;
        }
        Print("start until the first picture", runs.Select(run => run.Picture));
        Print("own work until the title can be tapped", runs.Select(run => run.Title - Notice));
    }

    static void Print(string what, IEnumerable<double> seconds)
    {
        var times = seconds.Order().ToArray();
        TimedRun.Row(what, times[Runs / 2], "s", $"slowest {times[^1]:F2} s");
    }

    static (double Picture, double Title) Start(string program, string data)
    {
        using var game =
            Process.Start(new ProcessStartInfo(program, ["--data", data]) { RedirectStandardError = true })!;
        double picture = 0, title = 0;
        while (title == 0 && game.StandardError.ReadLine() is { } line)
        {
            picture = Math.Max(picture, Seconds(line, "First picture after "));
            title = Seconds(line, "Title after ");
        }
        game.Kill();
        game.WaitForExit();
        return (picture, title);
    }

    static double Seconds(string line, string what) =>
        line.StartsWith(what, StringComparison.Ordinal)
            ? double.Parse(line[what.Length..^2], CultureInfo.InvariantCulture)
            : 0;
}

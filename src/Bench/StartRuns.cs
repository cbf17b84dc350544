using System.Diagnostics;
using System.Globalization;

/// <summary>Starts the game several times and reads how long it says that its first picture took. Needs a display.</summary>
public static class StartRuns
{
    const int Runs = 9;

    public static void Run()
    {
        var program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "Desktop", "debug", OperatingSystem.IsWindows() ? "Desktop.exe" : "Desktop"));
        var times = Enumerable.Range(0, Runs).Select(_ => Start(program)).Order().ToArray();
        Console.WriteLine(times[^1] == double.MaxValue ? "start: no picture; is there a display?" : $"start until the first picture: {times[Runs / 2]:F2} s, slowest {times[^1]:F2} s");
    }

    static double Start(string program)
    {
        using var game = Process.Start(new ProcessStartInfo(program) { RedirectStandardError = true });
        try
        {
            while (game.StandardError.ReadLine() is { } line)
            {
                if (line.StartsWith("First picture after ", StringComparison.Ordinal)) return double.Parse(line.Split(' ')[3], CultureInfo.InvariantCulture);
            }

            return double.MaxValue;
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }
}

using System.Diagnostics;
using System.Threading;
using Engine;
using Game.Tests.Play;

/// <summary>The whole game without a window: how long the player waits for the title, and a frame of the home screen on which nothing happens.</summary>
public static class GameRuns
{
    const int Runs = 1000, Frame = 1000 / 30;

    /// <summary>Seconds that the notice stands, with the fades around it and that of the title.</summary>
    const float Notice = 2 + 3 * .5f;

    /// <summary>First of all runs: later on the code would be compiled already.</summary>
    public static void Run()
    {
        using var game = new GameHost();
        while (Scenes.FindFirst<Title>() is not { IsIdle: true })
        {
            var start = Stopwatch.GetTimestamp();
            App.Step();
            Thread.Sleep(Math.Max(0, Frame - (int)Stopwatch.GetElapsedTime(start).TotalMilliseconds));
        }
        using (var process = Process.GetCurrentProcess())
            Console.WriteLine($"start until the title waits, besides the notice: {(DateTime.Now - process.StartTime).TotalSeconds - Notice:F2} s");

        game.SignUp().Answer().UntilOn(Home.SubScene.Home).ClosePage().Step(Runs);
        TimedRun.Print("home: a step", Runs, App.Step);
        // Pixels don't count.
        game.Platform.Resize(64, 36);
        game.Platform.DrawsAll = true;
        TimedRun.Print("home: a step with its picture", Runs, App.Step);
    }
}

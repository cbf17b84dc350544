using Engine;
using PlayHost;

/// <summary>The whole game without a window: a frame of the home screen on which nothing happens.</summary>
public static class GameRuns
{
    const int Runs = 1000;

    public static void Run()
    {
        using var game = new GameHost();
        game.SignUp().Answer().PassCalendars().ClosePage().Step(Runs);
        TimedRun.Print("home: a step", Runs, App.Step);
        // Pixels don't count.
        game.Platform.Resize(64, 36);
        game.Platform.DrawsAll = true;
        TimedRun.Print("home: a step with its picture", Runs, App.Step);
    }
}

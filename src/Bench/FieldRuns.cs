using System.Diagnostics;
using System.Numerics;
using Engine;
using PlayHost;

/// <summary>The field map without a window: the way there from home, and its frames.</summary>
public static class FieldRuns
{
    const int Visits = 6, Runs = 1000;

    public static void Run()
    {
        using var game = GameHost.AtHome(with: account => account.OpenQuest(501).AllFlags());
        // Without a window the fades take no time but that of their steps.
        TimedRun.Print("field: from the tap at home to a usable map", Visits, () =>
        {
            var start = Stopwatch.GetTimestamp();
            game.ToField();
            var time = Stopwatch.GetElapsedTime(start);
            game.Tap("HomeButton").UntilOn(Home.SubScene.Home);
            return time;
        });

        game.ToField().Tap("MapButton").Wait(1);
        // Pixels don't count.
        game.Platform!.Resize(64, 36);
        game.Platform.DrawsAll = true;
        TimedRun.Print("field: a resting step with its picture", Runs, App.Step);
        game.Press(Vector2.Zero).MoveBy(200, 0);
        var steps = 0;
        TimedRun.Print("field: a step while dragging, with its picture", Runs, () =>
        {
            game.Platform.Touch(0, TouchPhase.Moved, 20 + steps++ % 20, 18);
            App.Step();
        });
    }
}

using System.Diagnostics;
using Engine;
using PlayHost;

/// <summary>
/// The way into a battle, ten times by retrying: how long it takes and what each battle leaves behind.
/// </summary>
public static class SortieRuns
{
    const int Quest = 101, Retries = 10;

    public static void Run()
    {
        using var game = GameHost.AtHome(with: a => a.FullTeam(18).RaiseCharas(40).Stamina(99));
        game.SetOut(Quest);
        for (var retry = 0; retry <= Retries; retry++)
        {
            // Without a window the fades take no time of their own.
            var watch = Stopwatch.StartNew();
            var work = Environment.CpuUsage.TotalTime;
            game.Until(() => BattlePlay.Core is { Ready: true, LeaderUnit.SpineObj.Visible: true });
            work = Environment.CpuUsage.TotalTime - work;
            var objects = CountObjects(Scenes.Standing.Concat(Scenes.Kept));
            Console.WriteLine(
                $"battle {retry + 1,2}: {watch.ElapsedMilliseconds,5} ms to the run-in, "
                + $"{work.TotalMilliseconds,5:F0} ms of all cores   "
                + $"{objects,5} objects {Qv.Task.Count,3} tasks {Tween.Count,3} tweens");

            var scene = BattlePlay.Scene;
            game.LetItPlay().TakeFreeBoxes()
                .Tap("RetryButton")
                .Until(() => BattlePlay.Scene is { } next && next != scene);
        }
    }

    static int CountObjects(IEnumerable<SceneObject> objects) => objects.Sum(one => 1 + CountObjects(one.Children));
}

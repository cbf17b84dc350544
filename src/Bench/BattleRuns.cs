using Engine;
using PlayHost;

/// <summary>
/// A step of the fullest battle: the leader, 15 friends and 30 enemies, with effects and numbers, at double speed.
/// </summary>
public static class BattleRuns
{
    const int Runs = 2000, Enemies = 30, Endless = 10_000_000;

    public static void Run()
    {
        using var arena = new Arena();
        arena.Practice();
        foreach (var (place, friend) in Teams.Friends.Take(15).Index())
            arena.Friend(friend, place % 5, place / 5)!.ChangeHpMax(Endless);
        arena.Core.LeaderUnit.ChangeHpMax(Endless);
        var kinds = MasterData.Enemy.Keys.ToArray();
        for (var i = 0; i < Enemies; i++) arena.Enemy(kinds[i % kinds.Length], i % 5, i / 5 % 3).ChangeHpMax(Endless);
        GameCalc.Speed = GameCalc.GameSpeed.Fast;
        arena.Core.Pause(false);

        // The pools grow only when more effects play at once than ever before.
        var counts = Enumerable.Range(0, 8).Select(_ => CountAfter(arena, 3 * Runs));
        Console.WriteLine($"battle: components after each {3 * Runs} steps: {string.Join(' ', counts)}");
        TimedRun.Print("battle: a step", Runs, App.Step);

        // Pixels don't count. In a single cell nothing stands still, so no copy has to wait for the driver.
        arena.Game.Platform!.Resize(32, 18);
        arena.Game.Platform.DrawsAll = true;
        TimedRun.Print("battle: a step with its picture", Runs / 4, App.Step);
    }

    static int CountAfter(Arena arena, int steps)
    {
        arena.Game.Step(steps);
        return GameHost.Components.Count;
    }
}

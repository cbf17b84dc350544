using PlayHost;

/// <summary>
/// How the early quests flow for a new player on automatic play, at double speed and with a close-up at each special:
/// how long they take, how much of that the close-ups are, for how much of it the hand is free, and when the last card
/// has been placed.
/// </summary>
public static class PaceRuns
{
    const int Fights = 8, Power = 4500;

    static readonly int[] quests = [102, 202, 301];

    public static void Run()
    {
        using var arena = new Arena();
        Console.WriteLine("quest  won  seconds  of them close-ups  specials  hand free  last card after");
        foreach (var quest in quests)
        {
            Flow[] flows = [.. Enumerable.Range(1, Fights).Select(seed => Play(arena, quest, seed))];
            var steps = flows.Average(flow => flow.Steps);
            Console.WriteLine(
                $"{quest,5} {flows.Count(flow => flow.Won),4} {steps / Engine.App.TargetFrameRate,8:F0} " +
                $"{flows.Average(flow => flow.Paused) / steps,18:P0} {flows.Average(flow => flow.CloseUps),9:F1} " +
                $"{flows.Average(flow => flow.Free) / steps,10:P0} {flows.Average(flow => flow.LastCard) / steps,16:P0}");
        }
    }

    static Flow Play(Arena arena, int quest, int seed)
    {
        GameCalc.Speed = GameCalc.GameSpeed.Fast;
        var core = arena.Begin(quest, Teams.OfPower(Power, seed), seed, auto: true).Core;
        core.BattleCam.EnableFocus = true;

        var flow = new Flow();
        for (var placed = 0; !core.IsEnd; flow.Steps++)
        {
            var wasPaused = core.IsPause;
            arena.Game.Step();
            if (core.IsPause) flow.Paused++;
            if (core.IsPause && !wasPaused) flow.CloseUps++;
            if (core is { IsMain: true, UIDeck.Enable: true }) flow.Free++;
            if (core.AllyListAll.Count > placed) flow.LastCard = flow.Steps;
            placed = core.AllyListAll.Count;
        }
        flow.Won = core.IsWin;
        return flow;
    }

    /// <summary>Counted in steps, but for the close-ups.</summary>
    struct Flow
    {
        public int Steps, Paused, Free, LastCard, CloseUps;
        public bool Won;
    }
}

using Engine;
using PlayHost;

/// <summary>
/// The list of characters with a small box and with one far beyond the limit: a step must cost the same.
/// </summary>
public static class CharaRuns
{
    const int Runs = 6000;

    /// <summary>The finger turns round after so many steps, so that the small box scrolls all the time too.</summary>
    const int StrokeSteps = 20;

    public static void Run()
    {
        Run(50);
        Run(500);
    }

    static void Run(int count)
    {
        using var game = GameHost.AtHome(with: account =>
        {
            for (var i = account.Charas().Length; i < count; i++)
                account.Chara(MasterData.Chara.GetIndex(i % MasterData.Chara.Count).id);
        });
        game.Tap("CharactorButton").UntilOn(Home.SubScene.CharaList).Wait(2).UntilIdle();
        TimedRun.Print($"{count} characters: a step at rest", Runs, App.Step);

        var step = 0;
        var grid = ScrollCharaIcon.Large();
        var lowest = 0;
        game.Press(new System.Numerics.Vector2(400, -300));
        TimedRun.Print($"{count} characters: a step while scrolling", Runs, () =>
        {
            game.MoveBy(0, step++ / StrokeSteps % 2 == 0 ? 30 : -30, 1);
            lowest = Math.Max(lowest, grid.CurrentLineIndex);
        });
        game.Release();
        if (lowest == 0) throw game.Failure("the list has not scrolled");

        var order = SortUtil.GetData(SortUtil.eList.CharaList);
        order.SortType = SortUtil.eSortType.Combat;
        TimedRun.Print($"{count} characters: a sort by combat power", Runs, () => SortUtil.CharaSort(order));
    }
}

using PlayHost;

/// <summary>A walk past the busiest screens of the game, for measuring them and for the README's pictures.</summary>
public static class Sights
{
    const int CrowdedQuest = 301, Friends = 18;

    /// <summary>Stops at each sight and hands over its name.</summary>
    public static void Visit(int width, int height, Action<string, GameHost> look)
    {
        using var game = GameHost.AtHome(with: account => account
            .OpenQuest(501).AllFlags().FullTeam(Friends).RaiseCharas(12).AllSakes(3));
        game.Platform!.Resize(width, height);
        look("home", game.Wait(1));

        look("field", game.ToField().Tap("MapButton").Wait(1).Wheel(-12).Wait(1));

        SaveLoad.Data.BattleAuto = true;
        SaveLoad.Data.Option.SkillDisp = false;
        game.SetOut(CrowdedQuest)
            .UntilWave()
            .Until(() => FriendsOnBoard() >= 7 && BattlePlay.Core!.IsMain, "the board is crowded");
        look("battle", game);

        game.LetItPlay().TakeFreeBoxes().Tap("NextButton").UntilBattleLeft();
        game.Tap("HomeButton").UntilOn(Home.SubScene.Home);

        game.ToShrine().Tap("VotiveButton").Answer();
        look("summon", game.UntilPerformance().Wait(7));
        look("friend", game.UntilResult().Wait(1));
    }

    static int FriendsOnBoard() =>
        BattlePlay.Core!.GridField.BaseGrids.Cast<GridObj>().Count(cell => cell.Ally != null);
}

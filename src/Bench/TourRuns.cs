using System.Diagnostics;
using Engine;
using PlayHost;
using Room = Home.SubScene;

/// <summary>
/// Rounds through all four scenes: the game's own work on each resting screen, the changes of scene, and the memory
/// that is left after each round. Without a window the fades take no time but that of their steps.
/// </summary>
public static class TourRuns
{
    const int Steps = 300, Rounds = 20, Quest = 101;

    static readonly Room[] rooms =
    [
        Room.CharaList, Room.CharaMix, Room.CharaRankUp, Room.CharaSkillUp, Room.CharaSell, Room.TeamsTop,
        Room.FoodsList, Room.FoodsCreate, Room.FoodsMix, Room.FoodsSell, Room.ArmsList, Room.ArmsMix, Room.ShopItems,
        Room.ShopPack, Room.Challenge, Room.Warehouse, Room.Library, Room.Config, Room.Home,
    ];

    public static void Run()
    {
        using var game = GameHost.AtHome(with: account =>
            account.AllFlags().FullTeam(18).RaiseCharas(40).AllFoods().AllArms(3).AllSakes(3).Stamina(999));
        game.Platform.Resize(1280, 720);
        RestEverywhere(game);
        GoRound(game);
    }

    static void RestEverywhere(GameHost game)
    {
        var rests = new List<(string Screen, double Milliseconds, long Bytes)>();
        void Rest(string screen)
        {
            // Until a greeting has been spoken and the lists have slid in.
            game.Wait(12).UntilIdle();
            var (milliseconds, _, bytes) = TimedRun.Measure(Steps, App.Step);
            rests.Add((screen, milliseconds, bytes));
        }

        foreach (var room in rooms)
        {
            HomeVisit.Scene.ChangeSubSceneHome(room, MainMenu.eButtonType.None);
            game.UntilOn(room);
            Rest(room.ToString());
        }
        game.ToField();
        Rest("Field");
        game.ToSortie(Quest);
        Rest("Sortie");
        game.LogInAgain().ToBrewery();
        Rest("Brewery");
        game.Tap("ReturnButton").UntilOn(Room.Home).ToShrine();
        Rest("Shrine");
        game.LogInAgain();

        var slowest = rests.MaxBy(rest => rest.Milliseconds);
        TimedRun.Row(
            $"a step on the slowest of {rests.Count} resting screens", slowest.Milliseconds, "ms", slowest.Screen);
        var busy = rests.Where(rest => rest.Bytes > 0).Select(rest => $"{rest.Screen} {rest.Bytes}").ToArray();
        TimedRun.Row("resting screens that allocate", busy.Length, "", string.Join(", ", busy));
    }

    static void GoRound(GameHost game)
    {
        var changes = new List<(string Way, double Seconds)>();
        void Go(string way, Action walk)
        {
            var start = Stopwatch.GetTimestamp();
            walk();
            // The textures reach the driver with the first picture.
            game.TakePicture();
            changes.Add((way, Stopwatch.GetElapsedTime(start).TotalSeconds));
        }

        var memory = new long[Rounds];
        for (var round = 0; round < Rounds; round++)
        {
            Go("home to field", () => game.ToField());
            game.ToSortie(Quest);
            Go("field to battle", () => game.Tap("QuestStartButton").UntilWave());
            game.LetItPlay().TakeFreeBoxes();
            Go("battle to field", () => game.Tap("NextButton").UntilBattleLeft().UntilAt(Field.TutorialState.Quest));
            Go("field to home", () => game.Tap("HomeButton").UntilOn(Room.Home));
            Go("home to brewery", () => game.ToBrewery());
            Go("brewery to home", () => game.Tap("ReturnButton").UntilOn(Room.Home));
            memory[round] = Environment.WorkingSet >> 20;
        }

        var slowest = changes.MaxBy(change => change.Seconds);
        // The first round also pays for compiling the code, which ./play does ahead of time.
        var later = changes.Skip(changes.Count / Rounds).Max(change => change.Seconds);
        TimedRun.Row($"the slowest of {changes.Count} changes of scene", slowest.Seconds, "s",
            $"{slowest.Way}; after the first round at most {later:F2} s");
        TimedRun.Row(
            $"most memory after one of {Rounds} rounds", memory.Max(), "MB",
            $"after round 5: {memory[4]}, after the last: {memory[^1]}");
    }
}

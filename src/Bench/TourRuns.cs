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
    const int Rounds = 20, Quest = 101, DailyStall = 3;

    /// <summary>More than a minute, so that what is done only once a minute is counted too.</summary>
    const int Steps = 2000;

    static readonly Room[] rooms =
    [
        Room.CharaList, Room.CharaMix, Room.CharaRankUp, Room.CharaSkillUp, Room.CharaSell, Room.TeamsTop,
        Room.FoodsList, Room.FoodsCreate, Room.FoodsMix, Room.FoodsSell, Room.ArmsList, Room.ArmsMix, Room.ShopItems,
        Room.ShopPack, Room.Challenge, Room.Warehouse, Room.Library, Room.Config, Room.Home,
    ];

    public static void Run()
    {
        using var game = GameHost.AtHome(with: account => account
            .AllFlags().FullTeam(18).RaiseCharas(40)
            .AllFoods().AllArms(3).AllSakes(3).AllMaterials(99).Credit(999_999));
        game.Platform!.Resize(1280, 720);
        RestEverywhere(game);
        GoRound(game.LogInAgain(account => account.Stamina(999)));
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

        // Stamina comes back all the while, so the header counts down on every screen that has it.
        game.LogInAgain(account => account.Stamina(0));
        foreach (var room in rooms)
        {
            HomeVisit.Scene!.ChangeSubSceneHome(room, MainMenu.eButtonType.None);
            game.UntilOn(room);
            Rest(room.ToString());
        }
        game.Tap("StaminaPlate");
        Rest("Home, counting to full stamina");
        game.Tap("StaminaButton");
        Rest("Home, buying stamina");
        game.CloseBy("CloseButton").Tap("PresentButton");
        Rest("Home, present box");
        game.CloseBy("CloseButton").ToShop().OpenStall(DailyStall);
        Rest("DailyStall");
        game.OpenCurrencyShop();
        Rest("CurrencyShop");

        game.LogInAgain(account => account.Stamina(0)).ToField();
        Rest("Field");
        foreach (var tab in (string[])["EventTab", "DayWeekTab", "MainTab"])
        {
            game.Tap(tab);
            Rest($"Field, {tab}");
        }
        game.ToSortie(Quest);
        Rest("Sortie");
        game.Tap("ReturnButton");
        Rest("Quests");

        game.LogInAgain(account => account.Stamina(0)).ToBrewery();
        Rest("Brewery");
        game.PickMaterials().Brew(5);
        Rest("Brewery, at work");
        game.Tap("ReturnButton").UntilOn(Room.Home).Tap("DedicationButton").UntilList();
        Rest("SakeList");
        game.TapEntry(0, "SakeBanner").UntilTop();
        Rest("Shrine");

        var slowest = rests.MaxBy(rest => rest.Milliseconds);
        TimedRun.Row(
            $"a step on the slowest of {rests.Count} resting screens", slowest.Milliseconds, "ms", slowest.Screen);
        // Two places never rest for a whole minute: at home the leader moves and speaks, which loads her voice, and
        // in the brewery the ticker brings new sentences, with their glyphs.
        var lively = rests.FindAll(IsLively);
        var still = rests.FindAll(rest => !IsLively(rest));
        var busy = still.Where(rest => rest.Bytes > 0).Select(rest => $"{rest.Screen} {rest.Bytes} bytes").ToArray();
        TimedRun.Row($"of {still.Count} still screens allocate in a minute", busy.Length, "", string.Join("; ", busy));
        var most = lively.MaxBy(rest => rest.Bytes);
        TimedRun.Row(
            $"most of {lively.Count} with speech or ticker, in a minute", most.Bytes / 1024.0, "KB", most.Screen);

        static bool IsLively((string Screen, double, long) rest) => rest.Screen.Split(',')[0] is "Home" or "Brewery";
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

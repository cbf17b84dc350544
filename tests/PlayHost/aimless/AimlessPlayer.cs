using Engine;
using Network;
using Popup;
using Scene = GameBaseScene.GameScene;

namespace PlayHost;

/// <summary>
/// A player without a plan: seeded taps, drags, long presses, keys, resizes, clock jumps and lost replies. It fails on
/// an exception, an error in the log, a request that the server refuses, a tutorial that can't be finished, a place
/// with no way home, and holdings that differ from the server's. The same seed plays the same game.
/// </summary>
public sealed partial class AimlessPlayer
{
    const int MovesOfAnOuting = 150, LongestWayHome = 400, LongestTutorial = 20_000, MovesTold = 25;
    const int English = 10;

    /// <summary>Where later outings begin. Most screens are those of home.</summary>
    static readonly Scene[] haunts =
        [Scene.Home, Scene.Home, Scene.Home, Scene.Home, Scene.SakeBrewing, Scene.SakeBrewing, Scene.Field, Scene.Battle];

    readonly GameHost game;
    readonly Random random;
    readonly List<string> moves = [];

    /// <summary>The share of moves that don't wait for the screen.</summary>
    readonly double haste;

    /// <summary>Some seeds draw every step, and so in a window that is this many times smaller.</summary>
    readonly int shrink = 1;

    /// <summary>What answered to touches at the first homecoming.</summary>
    string? soundHome;

    /// <summary>Another device has taken the session.</summary>
    bool ousted;

    AimlessPlayer(GameHost game, int seed)
    {
        this.game = game;
        random = new(seed);
        haste = Pick([.1, .3, .7]);
        game.Stepping += WatchRequests;
        if (seed % 7 == 6)
        {
            shrink = 10;
            game.Platform.DrawsAll = true;
        }
        Resize();
    }

    /// <summary>The paths that the players of this process have sent requests to.</summary>
    public static HashSet<string> Sent { get; } = [];

    /// <summary>
    /// Begins in one of the four scenes, in turn by the seed, and comes home after each outing. Every fifth seed has a
    /// new account instead of a rich one, and the tutorial in place of half its outings.
    /// </summary>
    public static void Play(int seed, int outings)
    {
        GameHost.MakeDownloads();
        using var pupil = seed % 5 == 4 ? new Pupil() : null;
        using var rich = pupil != null ? null : GameHost.AtHome(
            with: account => new AimlessAccount(account, new(seed)).Equip(), test: $"aimless-{seed}");
        var game = rich ?? pupil!.Game;
        game.Seed(seed);
        if (seed % 3 == 2) SaveLoad.Data.Language = English;
        var player = new AimlessPlayer(game, seed);
        try
        {
            if (pupil != null) player.PlayTutorial(pupil);
            for (var outing = 0; outing < (pupil == null ? outings : outings / 2); outing++)
                player.GoOut(outing == 0 ? (Scene)(seed % 4) : player.Pick(haunts));
        }
        catch (Exception fault)
        {
            var lastMoves = string.Join("\n", player.moves.TakeLast(MovesTold));
            throw new InvalidOperationException($"Seed {seed} fails after\n{lastMoves}\n", fault);
        }
    }

    /// <summary>Home shows, uncovered, and its buttons answer.</summary>
    static bool IsHome =>
        HomeVisit.Scene?.Current == Home.SubScene.Home && GameHost.IsIdle && !LoaderScreen.IsDisp
        && !GameDialog.Active && !Popup.System.Active && !Script.Player.Active
        && Shown.Layers().Any(one => one is { Name: "FieldButton", Listens: true });

    /// <summary>Chance would hardly find the guided drags, so between its moves the player does as told.</summary>
    void PlayTutorial(Pupil pupil)
    {
        var obedience = Pick([.3, .6, .9]);
        for (var turns = 0; !Pupil.IsFree; turns++)
        {
            if (turns == LongestTutorial)
                throw game.Failure($"The tutorial is stuck in {Screen} at {Script.Player.Current}.");
            // The pupil never presses Escape, and doesn't know the question that it brings.
            if (QuitQuestion.Window == null && Chance(obedience)) pupil.Act();
            else Move();
        }
        FindHome();
        CheckHoldings();
    }

    void GoOut(Scene scene)
    {
        GoTo(scene);
        for (var move = 0; move < MovesOfAnOuting; move++) Move();
        FindHome();
        CheckHoldings();
    }

    void GoTo(Scene scene)
    {
        FindHome();
        if (scene == Scene.Home && Chance(.7)) game.Tap(Pick(footer));
        else if (scene == Scene.Field) game.Tap("FieldButton");
        else if (scene == Scene.SakeBrewing) game.Tap(Chance(.7) ? "BoardButton" : "DedicationButton");
        else if (scene == Scene.Battle)
        {
            var first = MasterData.Quest.GetIndex(0);
            if (UserData.Player.Stamina >= first.stamina) game.SetOut(first.id);
        }
    }

    /// <summary>Takes the exits that show; where they don't help, tries anything.</summary>
    void FindHome()
    {
        Note("looks for the way home");
        for (var tries = 0; !IsHome; tries++)
        {
            if (tries == LongestWayHome) throw game.Failure($"There is no way home from {Screen}.");
            var shown = Targets().FindAll(target => target.Listens && Exits.Contains(target.Name));
            if (GameHost.TakesText) game.Enter();
            else if (shown.Count > 0 && Chance(.9)) Tap(Pick(shown));
            else Tap(AnyTarget());
            Settle();
        }
        CheckHome();
    }

    /// <summary>Nothing of another screen has stayed behind, and no button has gone deaf.</summary>
    void CheckHome()
    {
        game.Wait(1);
        if (!IsHome)
        {
            FindHome();
            return;
        }
        // Home waits for a tap on the character in all steps but the one in which the character speaks unasked.
        var listening = Listening();
        game.Step();
        // The banner takes no taps while it slides.
        var layers = listening.Union(Listening()).Except(["BannerArea"]).Order();
        var lists = EngineHost.Components.Count(one => one is ScrollArea { Destroyed: false } && IsActive(one.Object));
        var home = $"{string.Join(' ', layers)}, {lists} lists, speed {Time.Scale}, toolkit {Input.ToolkitEnabled}";
        soundHome ??= home;
        if (home != soundHome) throw game.Failure($"Home was\n{soundHome}\nand is now\n{home}");
    }

    static string[] Listening() => [.. Shown.Layers().Where(one => one.Listens).Select(one => one.Name)];

    void CheckHoldings()
    {
        game.Tell("deliver").CheckHoldings();
        ousted = false;
    }

    /// <summary>Screens must check what the server checks: a player never sees a refusal.</summary>
    void WatchRequests()
    {
        if (Network.System.Current is not { } request) return;
        Sent.Add(Server.Operation.PathOf(request.GetType())!);
        // On a new day home sends the player back to the title.
        if (request.Code is null or ResultCode.NORMAL or ResultCode.DATE_CHANGE_ERROR) return;
        if (ousted && request.Code == ResultCode.OTHER_DEVICE_ERROR) return;
        game.Stepping -= WatchRequests;
        var window = Popup.System.Current as OneWindow;
        throw game.Failure($"The server refuses {request.GetType().Name}: {request.Code} {window?.Text}");
    }

    void Note(string move) => moves.Add($"step {App.Frame}, {Screen}: {move}");

    bool Chance(double share) => random.NextDouble() < share;

    T Pick<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    T Pick<T>(IReadOnlyList<T> choices, Func<T, double> weight)
    {
        var lot = random.NextDouble() * choices.Sum(weight);
        return choices.FirstOrDefault(choice => (lot -= weight(choice)) < 0, choices[^1]);
    }
}

using System.Numerics;
using Popup;

namespace PlayHost;

/// <summary>
/// Walks through the screens, dialogs and messages that lead on from home, and clicks every button once and then, from
/// the same screen, twice. Both must lead to the same place and send the same requests, unless the button is still
/// there to be clicked again.
/// </summary>
public sealed class DoubleClicks : IDisposable
{
    const int LongestWayHome = 20, StepsOfALook = 4, MostLooks = 100;

    /// <summary>Looks without a change after which a screen counts as come.</summary>
    const int Rest = 2;

    readonly Queue<string[]> ways = new([[]]);
    readonly HashSet<string> screens = [];
    readonly List<string> faults = [], requests = [];
    GameHost game = null!;
    Network.Api? request;
    Qv.AeLayer? clicked;

    /// <summary>Where clicks have led, and what they have sent.</summary>
    readonly record struct Outcome(string Screen, string Sent);

    readonly record struct Button(string Name, Qv.AeLayer Layer);

    /// <summary>How many buttons were clicked twice.</summary>
    public int Tried { get; private set; }

    public IReadOnlyCollection<string> Screens => screens;

    /// <summary>What a double click does otherwise than one click.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <param name="pauses">Steps between the beginnings of the two presses; each button is tried with all.</param>
    /// <param name="deepest">Clicks from home to the last buttons that are tried.</param>
    /// <param name="share">Tries only every n-th button, beginning with this one.</param>
    public static DoubleClicks Walk(int[] pauses, int deepest, int share = 0, int shares = 1)
    {
        using var walk = new DoubleClicks();
        walk.Start();
        for (var count = 0; walk.ways.TryDequeue(out var way);)
            foreach (var name in walk.ButtonsAt(way))
            {
                var (goesOn, tries) = (way.Length < deepest, count++ % shares == share);
                if (goesOn || tries) walk.Try(way, name, goesOn, tries ? pauses : []);
            }
        return walk;
    }

    public void Dispose() => game.Dispose();

    static string Screen
    {
        get
        {
            var message = Popup.System.Current is OneWindow window ? $" > \"{window.Text}\"" : "";
            return AimlessPlayer.Screen + (GameHost.TakesText ? " > typing" : "") + message;
        }
    }

    static bool IsHome => Screen == "Home/Home" && GameHost.IsIdle;

    /// <summary>Cells of a list answer like their buttons, but only say so under a finger.</summary>
    static List<Button> Buttons()
    {
        if (Popup.System.Current is OneWindow { IsOpen: true } window)
        {
            int[] layers = window is TwoWindow
                ? [AeId.SysWindow_01.ButtonNo, AeId.SysWindow_01.ButtonYes]
                : [AeId.SysWindow_02.ButtonOk];
            return [.. layers.Select(layer => new Button(window.Ae!.GetLayerName(layer)!, window.Ae[layer]))];
        }

        var cells = EngineHost.Components.OfType<QvUtil.AeScrollElement>().Select(cell => cell.Ae).ToHashSet();
        var inCells = Shown.Touchable().Where(cells.Contains)
            .SelectMany(cell => Enumerable.Range(0, cell.Length).Select(index => cell[index])).ToHashSet();
        return
        [
            .. Shown.Layers()
                .Where(one => one.Layer.Active && IsOnScreen(Shown.Middle(one.Layer)))
                .Where(one => one.Listens || inCells.Contains(one.Layer) && IsForTaps(one.Name))
                .Select(one => new Button(one.Name, one.Layer))
                .DistinctBy(button => button.Name),
        ];
    }

    static bool IsOnScreen(Vector2 place) => Math.Abs(place.X) < 960 && Math.Abs(place.Y) < 540;

    static bool IsForTaps(string layer) => layer.Contains("Button") || layer.Contains("Plate");

    void Start()
    {
        game?.Dispose();
        game = GameHost.AtHome(test: nameof(DoubleClicks), with: account => account
            .AllFlags().Rank(30).FullTeam(members: 12).Stamina(60).Credit(5_000_000).Currency(20_000)
            .AllCards().AllFoods().AllArms(20).AllItems(99).AllMaterials(200).AllSakes(99));
        game.Stepping += NoteRequest;
        Settle();
    }

    void NoteRequest()
    {
        if (request == Network.System.Current) return;
        request = Network.System.Current;
        if (request != null) requests.Add(request.GetType().Name);
    }

    string[] ButtonsAt(string[] way) => Follow(way) ? [.. Buttons().Select(button => button.Name)] : [];

    void Try(string[] way, string name, bool goesOn, int[] pauses)
    {
        if (Click(way, name) is not { } first) return;
        if (screens.Add(first.Screen) && goesOn && !first.Screen.StartsWith("Battle")) ways.Enqueue([.. way, name]);
        // One that has sent nothing may be clicked again, like an arrow.
        if (first.Sent == "" && Buttons().Exists(button => button.Layer == clicked)) return;

        if (pauses.Length > 0) Tried++;
        var once = new HashSet<Outcome> { first };
        foreach (var pause in pauses)
        {
            if (Click(way, name, pause) is not { } twice) continue;
            // What was spent and received meanwhile changes what one click does.
            for (var more = 0; more < 3 && !once.Contains(twice); more++)
                if (Click(way, name) is { } other) once.Add(other);
            if (once.Contains(twice)) continue;
            faults.Add($"{string.Join(" > ", [.. way, name])}, {pause} steps: {twice}, not {first}");
        }
    }

    Outcome? Click(string[] way, string name, int pause = 0)
    {
        if (!Follow(way) || Find(name) is not { } button) return null;
        requests.Clear();
        clicked = button;
        var place = Shown.Middle(button);
        Click(place);
        if (pause > 0)
        {
            game.Step(pause - 3);
            Click(place);
        }
        Settle();
        return new(Screen, string.Join(' ', requests));
    }

    /// <summary>As a hand does, in three steps.</summary>
    void Click(Vector2 place) => game.Press(place).MoveBy(4, -3, steps: 1).Release();

    static Qv.AeLayer? Find(string name) => Buttons().Find(button => button.Name == name).Layer;

    /// <summary>From home, button by button.</summary>
    bool Follow(string[] way)
    {
        GoHome();
        foreach (var name in way)
        {
            if (Find(name) is not { } button) return false;
            Click(Shown.Middle(button));
            Settle();
        }
        return true;
    }

    void GoHome()
    {
        for (var tries = 0; !IsHome; tries++)
        {
            if (GameHost.TakesText) game.Enter();
            else if (tries < LongestWayHome && Exit() is { } exit) Click(Shown.Middle(exit));
            else
            {
                Start();
                return;
            }
            Settle();
        }
    }

    /// <summary>Refuses what a message asks, and else takes a button that leads out; a fight has none.</summary>
    static Qv.AeLayer? Exit() =>
        Popup.System.Active ? Buttons().FirstOrDefault().Layer
        : BattlePlay.Core != null ? null
        : Buttons().Find(button => AimlessPlayer.Exits.Contains(button.Name)).Layer;

    void Settle()
    {
        var before = "";
        for (int looks = 0, calm = 0; looks < MostLooks && calm < Rest; looks++)
        {
            game.Step(StepsOfALook);
            var moves = Popup.System.Current is OneWindow window
                ? !window.IsOpen
                : !GameHost.IsIdle || Shown.ScreenMoves || LoaderScreen.IsDisp;
            calm = moves || Screen != before ? 0 : calm + 1;
            before = Screen;
        }
    }
}

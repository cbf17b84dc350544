using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Threading;
using Engine;
using Popup;

namespace PlayHost;

// Steps and waits. Time is the stepped time, for the game and for the server, and work on other threads is finished
// between two steps: a test runs the same on a busy machine as on an idle one.
public partial class GameHost
{
    /// <summary>Five minutes of the game, which pass in a second or two.</summary>
    const int LongestWait = 9000;

    /// <summary>When the last game on each device ended; the next one goes on from there.</summary>
    static readonly Dictionary<string, DateTime> deviceTimes = [];

    readonly ConcurrentQueue<string> errors = [];
    readonly List<string> expectedErrors = [];

    /// <summary>The first and the last time that the machine's clock has shown since the game fetched its lists.</summary>
    DateTime earliest, latest;

    /// <summary>Before every step.</summary>
    public event Action? Stepping;

    /// <summary>Nothing loads, nothing is sent and the screen is not being covered or uncovered.</summary>
    public static bool IsIdle => !Loader.System.Loading && !Network.System.Active && !LoaderScreen.IsBusy;

    public GameHost Until(Func<bool> isSo, [CallerArgumentExpression(nameof(isSo))] string what = "") =>
        Until(isSo, LongestWait, what);

    /// <summary>Steps until something is so. Steps during a download don't count.</summary>
    public override GameHost Until(
        Func<bool> isSo, int steps = LongestWait, [CallerArgumentExpression(nameof(isSo))] string what = "")
    {
        var watch = Stopwatch.StartNew();
        for (var counted = 0; !isSo(); Step())
        {
            var downloading = Background.Downloading || Qvam.Installer.Installing;
            if (downloading ? watch.Elapsed < Hang : counted++ < steps) continue;
            var window = Popup.System.Current is OneWindow message ? $"; a window says \"{message.Text}\"" : "";
            throw Failure($"Not within {steps} steps: {what}\nThe scene is {Scenes.Active}{window}");
        }
        return this;
    }

    /// <summary>A player who is still at it at this time goes round in circles, and fails the test.</summary>
    public DateTime Curfew { get; set; } = DateTime.MaxValue;

    public GameHost UntilIdle() => Until(() => IsIdle, "nothing loads and nothing is sent");

    public GameHost UntilScene(string name) => Until(() => Scenes.Active == name, $"scene {name}");

    /// <summary>Until the title waits for the player.</summary>
    public GameHost UntilTitle() => Until(() => Scenes.FindFirst<Title>() is { IsIdle: true }, "the title waits");

    /// <summary>Steps for so many seconds.</summary>
    public GameHost Wait(float seconds)
    {
        Step((int)MathF.Ceiling(seconds * App.TargetFrameRate));
        return this;
    }

    /// <summary>Time passes within one step, here and on the server, as when the machine has slept.</summary>
    public GameHost Sleep(TimeSpan time)
    {
        Platform.Sleep((float)time.TotalSeconds);
        Step(2);
        return this;
    }

    /// <summary>The machine's clock, by which the server goes too, is set forward or back.</summary>
    public GameHost SetClock(TimeSpan by)
    {
        MachineClock.Shift(by);
        Step(2);
        return this;
    }

    /// <summary>The player leaves the window and comes back after that time.</summary>
    public GameHost LeaveWindow(TimeSpan time = default)
    {
        Platform.Focus(false);
        Sleep(time);
        Platform.Focus(true);
        Step();
        return this;
    }

    /// <summary>
    /// From now on errors in the log that contain this text are meant. Any other error fails the test.
    /// </summary>
    public GameHost ExpectError(string text)
    {
        expectedErrors.Add(text);
        return this;
    }

    protected override void BeforeStep()
    {
        FinishBackgroundWork();
        if (UnexpectedError() is { } error) throw Failure(error);
        Stepping?.Invoke();
        if (Network.System.Active) SharedServer.SetTime(Clock.Now);
        if (Network.System.Current is Network.ApiFlagList) earliest = latest = Clock.Now;
        if (Clock.Now < earliest) earliest = Clock.Now;
        if (Clock.Now > latest) latest = Clock.Now;
        if (Clock.Now > Curfew) throw Failure($"The player is still at it at {Curfew}.");
        Shown.BeginStep();
    }

    protected override void Verify()
    {
        if (UnexpectedError() is { } error) throw new InvalidOperationException(error);
    }

    void FinishBackgroundWork()
    {
        if (!Background.WaitForWork(Hang)) throw Failure("Work on another thread hangs.");
        // Tests look at downloads that are under way, so the game goes on meanwhile, as it would in a window.
        if (Qvam.Installer.Installing) Thread.Sleep(1);
        else Background.WaitForDownloads(TimeSpan.FromSeconds(1.0 / App.TargetFrameRate));
    }

    static void StartClock() => MachineClock.Start(deviceTimes.GetValueOrDefault(Storage.DataFolder, FirstDay));

    static void StopClock() => deviceTimes[Storage.DataFolder] = Clock.Now;

    /// <summary>Called on any thread.</summary>
    void NoteError(string line)
    {
        if (line.StartsWith("error: ", StringComparison.Ordinal)) errors.Enqueue(line);
    }

    string? UnexpectedError()
    {
        while (errors.TryDequeue(out var line))
            if (!expectedErrors.Exists(line.Contains)) return $"The log has an {line}";
        return null;
    }
}

using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace PlayHost;

// The single moves.
public sealed partial class AimlessPlayer
{
    /// <summary>Half the picture, in virtual units.</summary>
    static readonly Vector2 reach = new(960, 540);

    /// <summary>Units that a hand strays in a click.</summary>
    const float Tremor = 6;

    static readonly (int Width, int Height)[] windows =
        [(1920, 1080), (1280, 720), (1024, 768), (2560, 1080), (3840, 1080), (640, 360), (700, 900)];

    static readonly string[] texts = ["", " ", "はなこ", "A", "<b>{9}</b>", "🍶🍶", new('あ', 60)];

    static readonly (double Weight, Action<AimlessPlayer> Make)[] kinds =
    [
        (140, player => player.Tap(player.AnyTarget())),
        (20, player => player.TapTwice()),
        (5, player => player.Hammer()),
        (12, player => player.LongPress()),
        (16, player => player.Drag()),
        (3, player => player.TurnWheel()),
        (2, player => player.PressEscape()),
        (2, player => player.Resize()),
        (3, player => player.JumpClock()),
        (1, player => player.SetClock()),
        (2, player => player.LeaveWhilePressing()),
        (4, player => player.LoseReply()),
        (.6, player => player.LogInElsewhere()),
    ];

    void Move()
    {
        if (GameHost.TakesText && Chance(.7)) Type();
        else Pick(kinds, kind => kind.Weight).Make(this);

        // Hasty moves find what screens leave open while they come and go, patient ones get deep.
        if (!Chance(haste)) Settle();
        else if (Chance(.5)) Interrupt();
        else game.Step(random.Next(12));
        if (Array.Find(Shown.AllTexts(), BrokenText().IsMatch) is { } text) throw game.Failure($"A layer says \"{text}\".");
        if (BattlePlay.Core is { IsMain: true, IsPause: false }) game.Wait(Chance(.1) ? 20 : random.Next(2));
    }

    /// <summary>
    /// A place holder that was not filled, or a count or time below zero. What would be left after a purchase may be.
    /// </summary>
    [GeneratedRegex(@"\{[0-8]|NaN|Infinity|(^|[:/x×]|(?<!→) )-\d+(?![.\d])")]
    private static partial Regex BrokenText();

    void Settle()
    {
        game.Step(8);
        for (var steps = 0; steps < 60 && IsMoving(); steps++) game.Step();
        game.Step(2);

        static bool IsMoving() =>
            Popup.System.Current is Popup.OneWindow window ? !window.IsOpen : !GameHost.IsIdle || Shown.ScreenMoves;
    }

    /// <summary>Taps what still listens while a request is on its way or the screen is covered.</summary>
    void Interrupt()
    {
        for (var steps = 0; steps < 30; steps++)
        {
            game.Step();
            if (GameHost.IsIdle && !LoaderScreen.IsDisp || Popup.System.Active || Chance(.5)) continue;
            if (Targets().FindAll(target => target.Listens) is not { Count: > 0 } open) continue;
            Tap(Pick(open));
            return;
        }
    }

    void Tap(Target target)
    {
        Note($"taps {target}");
        if (Chance(.5)) game.Tap(target.Place);
        else Tremble(target.Place);
    }

    /// <summary>A hand that trembles comes back to where it was, but a long way in all.</summary>
    void Tremble(Vector2 place)
    {
        game.Press(place);
        for (var steps = random.Next(8); steps > 0; steps--) game.MoveTo(place + AnyShare() * Tremor, 1);
        game.Release();
    }

    void TapTwice()
    {
        var first = AnyTarget();
        var second = Chance(.5) ? first : AnyTarget();
        Tap(first);
        game.Step(random.Next(Chance(.5) ? 3 : 20));
        Tap(second);
    }

    /// <summary>Taps as fast as can be, also what was there a moment ago.</summary>
    void Hammer()
    {
        Target[] remembered = [AnyTarget(), AnyTarget(), AnyTarget()];
        for (var taps = 5 + random.Next(15); taps > 0; taps--) Tap(Chance(.5) ? Pick(remembered) : AnyTarget());
    }

    void LongPress()
    {
        var target = AnyTarget();
        Note($"holds {target}");
        game.Press(target.Place).Wait(Qv.Define.LONG_TAP_TIME + random.NextSingle()).Release();
    }

    void Drag()
    {
        var from = AnyTarget();
        var to = AnyPlace();
        if (BattlePlay.Core is { IsMain: true } && Chance(.7)) to = BattlePlay.Cell(random.Next(5), random.Next(3));
        Note($"drags {from} to {to}");
        game.Press(from.Place).MoveTo(to, 1 + random.Next(10)).Step(Chance(.5) ? 0 : random.Next(30));
        game.Release();
    }

    void TurnWheel()
    {
        Note("turns the wheel");
        game.Wheel(random.Next(-5, 6), AnyPlace());
    }

    void PressEscape()
    {
        Note("presses Escape");
        game.Back();
    }

    void Resize()
    {
        var (width, height) = Pick(windows);
        Note($"resizes the window to {width} x {height}");
        game.Platform.Resize(width / shrink, height / shrink);
    }

    /// <summary>Mostly within the day, whose holdings can be compared in full.</summary>
    void JumpClock()
    {
        var time = TimeSpan.FromMinutes(Chance(.06) ? random.Next(3 * 24 * 60) : random.Next(90));
        Note($"is away for {time}");
        if (Chance(.5)) game.Sleep(time);
        else game.LeaveWindow(time);
    }

    /// <summary>Forward or back, also into another day.</summary>
    void SetClock()
    {
        var by = TimeSpan.FromMinutes((random.NextDouble() - .5) * 60 * (Chance(.2) ? 100 : 3));
        Note($"sets the machine's clock by {by}");
        game.SetClock(by);
    }

    void LeaveWhilePressing()
    {
        var target = AnyTarget();
        Note($"leaves the window while holding {target}");
        game.Press(target.Place).MoveBy(random.Next(2) * 200, 0, 2).LeaveWindow();
    }

    void LoseReply()
    {
        Note("will lose the next reply");
        game.LoseReply();
    }

    /// <summary>The next request, on whatever screen, sends the game back to its title.</summary>
    void LogInElsewhere()
    {
        if (Qv.SceneManager.BaseScene is not GameBaseScene) return;
        Note("logs in on another device");
        game.Tell("deliver");
        _ = new AccountSetup(SharedServer.Address, UserData.UserID);
        ousted = true;
    }

    void Type()
    {
        var text = Pick(texts);
        Note($"types \"{text}\"");
        for (var erased = random.Next(12); erased > 0; erased--) game.Platform.PressBackspace();
        game.Type(text);
        if (Chance(.8)) game.Enter();
    }

    Vector2 AnyPlace() => AnyShare() * reach;

    /// <summary>Both parts between -1 and 1.</summary>
    Vector2 AnyShare() => new Vector2(random.NextSingle(), random.NextSingle()) * 2 - Vector2.One;
}

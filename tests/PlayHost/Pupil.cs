using System.Numerics;
using Engine;
using EventScript;

namespace PlayHost;

/// <summary>
/// A new player who touches only where the tutorial shows: lines, pointers and guided drags. Where the script lets go,
/// in the fight and at its boxes, the pupil plays as anybody would.
/// </summary>
public sealed class Pupil : IDisposable
{
    /// <summary>The whole road takes a third of it.</summary>
    const int MostTurns = 30_000;

    /// <summary>
    /// Places with buttons: back, footer, side menu, the left answer of a window, the upper right corner.
    /// </summary>
    static readonly Vector2[] elsewhere =
        [new(-835, 466), new(-160, -470), new(-884, 150), new(-204, -152), new(860, 470), new(0, 100)];

    readonly string device_ = GameHost.NewDevice();
    readonly HashSet<string> pictures_ = [];
    int turn_;

    /// <summary>With a new account, on the way to its first scene.</summary>
    public Pupil(Action<AccountSetup>? with = null)
    {
        GameHost.MakeDownloads();
        GameHost.GiveDownloads(device_);
        Game = new GameHost(device_, nameof(Pupil)).MakeAccount().LogIn(account =>
        {
            account.KeepStories();
            with?.Invoke(account);
        });
    }

    public GameHost Game { get; private set; }

    /// <summary>
    /// Taps at once and again, near the corners of a pointer, and taps and drags elsewhere all the time.
    /// </summary>
    public bool Impatient { get; init; }

    /// <summary>Keeps a picture of every pointer and guide.</summary>
    public bool Pictures { get; init; }

    /// <summary>Places nobody beyond the guided move.</summary>
    public bool Idle { get; set; }

    public static bool IsFree =>
        UserData.Tutorial is { FirstEnd: true } && HomeVisit.Scene != null && !Script.Player.Active && GameHost.IsIdle;

    public static bool Holds(Id.TUTORIAL_FLAGS flag) => UserData.Tutorial?.Check((int)flag) == true;

    public static bool Sees(Id.Ae pointer) => TouchAe.Area != null && TouchAe.Layout == pointer;

    /// <summary>Goes on until something is so, or else until the tutorial is over.</summary>
    public Pupil Walk(Func<bool>? until = null)
    {
        for (var turns = 0; !(until?.Invoke() ?? IsFree); turns++)
        {
            if (turns == MostTurns)
                throw Game.Failure(
                    $"Stuck in {Scenes.Active} at {Script.Player.Current}, last pointer {TouchAe.Layout}.");
            Act();
        }
        return this;
    }

    /// <summary>The program ends without a word and is started again.</summary>
    public Pupil Kill()
    {
        Game.Dispose();
        Game = new GameHost(device_, nameof(Pupil));
        return this;
    }

    public void Dispose() => Game.Dispose();

    /// <summary>Does the one next thing that the tutorial asks for, or waits a step.</summary>
    public void Act()
    {
        turn_++;
        if (Scenes.Active == "Title") PassTitle();
        else if (Reading.LineWaits) Game.Tap(Reading.OnTalk);
        else if (TouchAe.Area is { } area) TapPointer(area);
        else if (Shown.All("DragFrom") is [var from]) Drag(from, Shown.All("DragTo")[0]);
        else if (Script.Player.Current is Script.BattleResultNextWait) PlayFreely();
        else if (Impatient && Script.Player.Active) Fidget();
        else Game.Step();
    }

    void PassTitle()
    {
        if (Popup.System.Active) Game.Answer();
        else if (Scenes.FindFirst<Title>()!.IsIdle) Game.Tap("Tap");
        else Game.Step();
    }

    void TapPointer(Qv.AeLayer area)
    {
        if (!Impatient)
        {
            Picture($"{TouchAe.Layout}").Tap(area);
            return;
        }

        var corner = new Vector2(turn_ % 2 == 0 ? 1 : -1, turn_ % 3 == 0 ? 1 : -1)
            * new Vector2(area.W / 2 - 1, area.H / 2 - 1);
        var place = Shown.Middle(area) + corner;
        Game.Tap(place).Tap(place).Tap(place);
    }

    void Drag(Qv.AeLayer from, Qv.AeLayer to)
    {
        if (Impatient)
            Game.Drop(Shown.Middle(from), new(900, 500))
                .Drop(Shown.Middle(from) + new Vector2(215, 0), Shown.Middle(to));
        Picture($"{Script.Player.Current!.GetType().Name}").Drop(Shown.Middle(from), Shown.Middle(to)).Step(2);
    }

    void Fidget()
    {
        var place = elsewhere[turn_ % elsewhere.Length];
        if (turn_ % 5 == 0) Game.Press(place).MoveBy(0, 300, 2).Release();
        else Game.Tap(place);
    }

    void PlayFreely()
    {
        switch (BattlePlay.Scene.CurrentState)
        {
            case Battle.TutorialState.Battle when !Idle && turn_ % 30 == 0:
                Place();
                break;
            case Battle.TutorialState.SelectReward when ClosedBox() is { } free:
                Game.Tap(free);
                break;
            case Battle.TutorialState.SelectRewardFirst when ScriptAe.Ready && ClosedBox() is { } extra:
                Picture("extra-box").Tap(extra);
                break;
            case Battle.TutorialState.SelectRewardNext when !ScriptAe.Ready && Shown.Find("NextButton") is { } next:
                Game.Tap(next);
                break;
            case Battle.TutorialState.None when turn_ % 15 == 0:
                // Goes on after the word of victory, a new rank, or the tips after a loss.
                Game.Tap(Shown.Find("TransitionButton") is { } tips ? Shown.Middle(tips) : new Vector2(-900, 0));
                break;
            default:
                Game.Step();
                break;
        }
    }

    static Qv.AeLayer? ClosedBox() => Shown.Find("GetTapAreaBR") ?? Shown.Find("GetTapAreaBC");

    void Place()
    {
        var hand = BattlePlay.Core.UIDeck;
        var slot = hand.Slots.FirstOrDefault(slot => slot.Enable && slot.Chara != null && hand.CheckPutEnable(slot));
        var row = Enumerable.Range(0, 3)
            .FirstOrDefault(y => BattlePlay.Core.GridField.GetGrid(0, y, true, false)!.Ally == null, -1);
        if (slot != null && row >= 0) Game.Drop(slot.Centre, BattlePlay.Cell(0, row));
        else Game.Step();
    }

    GameHost Picture(string name) =>
        Pictures && pictures_.Add(name) ? Game.Wait(.6f).Keep($"tutorial-{pictures_.Count:00}-{name}") : Game;
}

/*
 * Tests the queue of message windows: Popup.System shows one as Current, and the next waits behind
 * it as Next. The tests make windows through PopupWrapper or directly, step the host until a
 * window is open, and press its buttons with Answer, a tap or raw touches. While windows are up,
 * Qv.Touch.Enable is false, which keeps touches from what lies below.
 */
using Engine;
using Popup;

namespace Game.Tests.Ui;

/// <summary>Message windows hold everything else back, one after the other.</summary>
public sealed class WindowTests : IDisposable
{
    readonly UiHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Only for use while a window is up, and so is UntilOpen, which reads it again at each check.
    /// </summary>
    static OneWindow Now => (OneWindow)Popup.System.Current!;

    void UntilOpen() => host.Until(() => Now.IsOpen);

    [Fact]
    public void TheyComeOneAfterTheOtherAndNothingBelowIsTouched()
    {
        var below = 0;
        var ended = new List<string>();
        host.Draw(() => below += Qv.Touch.Push(0) ? 1 : 0);
        host.Tap(9, 9);
        // One tap counts in two frames; the same 2 at the end shows that no later tap got through.
        Assert.Equal(2, below);
        PopupWrapper.OkWindow("one", () => ended.Add("one"));
        // The first action belongs to No on the left, the second to Yes on the right.
        PopupWrapper.YesNoWindow("two", () => ended.Add("no"), () => ended.Add("yes"), "", null);
        Assert.False(Qv.Touch.Enable);
        UntilOpen();
        // The second window is queued already, but has no animation before its turn comes.
        Assert.Equal(("one", null), (Now.Text, ((OneWindow)Now.Next!).Ae));
        host.Tap(9, 9);
        host.Answer();
        Assert.Equal(["one"], ended);
        UntilOpen();
        Assert.Equal((UserText.NO, UserText.YES), (Now.Ae![AeId.SysWindow_01.TextNo].String, Now.Ae[AeId.SysWindow_01.TextYes].String));
        host.Answer(right: true);
        host.Step(3);
        Assert.Equal(["one", "yes"], ended);
        Assert.Equal((false, true, 2), (Popup.System.Active, Qv.Touch.Enable, below));
    }

    [Fact]
    public void AFingerThatWasDownBeforePressesNothing()
    {
        var (x, y) = (960, 370); // on the button
        host.Platform.Touch(0, TouchPhase.Began, x, y);
        host.Step(2);
        var one = new OkWindow("one");
        host.Until(() => one.Ae is { Ready: true }).Step(30);
        // Loaded and 30 steps on, the window still waits for the finger to lift before it opens
        // and its button works.
        Assert.False(one.IsOpen || one.Ae![AeId.SysWindow_02.ButtonOk].Active);
        host.Platform.Touch(0, TouchPhase.Ended, x, y);
        host.Step(5);
        Assert.True(one.IsOpen && one.Ae[AeId.SysWindow_02.ButtonOk].Active);
        host.Answer();

        // Two buttons don't even come under a finger.
        host.Platform.Touch(0, TouchPhase.Began, x, y);
        host.Step(2);
        var two = new YesNoWindow("two");
        host.Until(() => two.Ae is { Ready: true }).Step(30);
        Assert.False(two.Ae!.Active);
        host.Platform.Touch(0, TouchPhase.Ended, x, y);
        UntilOpen();
    }

    [Fact]
    public void APausedGameStillAsks()
    {
        // Scaled time stands still at 0, so opening and answering a window must not depend on it.
        Time.Scale = 0;
        var answered = false;
        PopupWrapper.YesNoWindow("stop?", () => answered = true, null);
        host.Answer(right: false);
        host.Step(2);
        Assert.True(answered);
    }

    /// <summary>Who left the scene isn't called back; who restarts the game finds no window.</summary>
    [Fact]
    public void ActionsAndWindowsCanBeDropped()
    {
        PopupWrapper.OkWindow("one", () => Assert.Fail("called"));
        PopupWrapper.ErrorWindow("two", null);
        // Clear takes the actions away but leaves the windows, so the first still has to be
        // answered before the second opens.
        PopupWrapper.Clear();
        host.Answer();
        UntilOpen();
        // Restart drops the open window unanswered; the queue must still take a new one
        // afterwards.
        Popup.System.Restart();
        host.Step(2);
        Assert.False(Popup.System.Active);
        PopupWrapper.OkWindow("three", null);
        host.Answer();
    }

    [Fact]
    public void TheInputSwitchOfAScriptHoldsTheButtons()
    {
        var window = new OkWindow("one");
        UntilOpen();
        Popup.System.Enable = false;
        host.Tap(window.Ae![AeId.SysWindow_02.ButtonOk]);
        // Gives a press time to end the window, had the tap got through.
        host.Step(20);
        Assert.False(window.Done);
        Popup.System.Enable = true;
        host.Answer();
    }
}

using Engine;
using Popup;

namespace Game.Tests.Ui;

/// <summary>Dialogs stand on each other; only the top one lives.</summary>
public sealed class DialogTests : IDisposable
{
    readonly UiHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>Counts its frames and taps, and closes when told to.</summary>
    class Counting<T> : DialogBase<T> where T : Counting<T>, new()
    {
        public int Inits, Updates, Drawn, Taps;

        public override void Load()
        {
            base.Load();
            (ae_, atlas_) = Screens.Load();
        }

        public override void Init() => Inits++;

        public override void UpdateUI()
        {
            Updates++;
            Taps += ae_["Button"].Tap ? 1 : 0;
        }

        public override void Disp()
        {
            Drawn++;
            base.Disp();
        }
    }

    sealed class Lower : Counting<Lower>;

    sealed class Upper : Counting<Upper>;

    void Tap() => host.Tap(960, 540);

    /// <summary>But the second press of a double click is not meant for what the first one has opened.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(6, 1)]
    public void APressEndsTheMovementThatBringsADialogAndCounts(int steps, int taps)
    {
        var dialog = Lower.Instance;
        Lower.StaticOpen();
        host.Until(() => dialog.Drawn > 0).Step(steps);
        Assert.False(dialog.IsMain);
        Tap();
        Assert.Equal((taps, taps > 0), (dialog.Taps, dialog.IsMain));
        // It stays.
        host.Step(60);
        Assert.True(dialog.Ae.Active);
    }

    [Fact]
    public void TheOneBelowStandsStillUntilTheUpperHasClosed()
    {
        var lower = Lower.Instance;
        var upper = Upper.Instance;
        var ends = new List<string>();
        Lower.StaticOpen(() => ends.Add("lower"));
        Assert.False(Qv.Touch.Enable);
        host.Until(() => lower.IsMain);
        Tap();
        Assert.Equal(1, lower.Taps);
        Upper.StaticOpen(() => ends.Add("upper"), Qv.Layer.TOP);
        host.Until(() => upper.IsMain);
        var updates = lower.Updates;
        var drawn = lower.Drawn;
        Tap();
        host.Step(8);
        Assert.Equal((updates, drawn + 10, 1, 1), (lower.Updates, lower.Drawn, lower.Taps, upper.Taps));
        upper.Close();
        host.Until(() => ends.Count == 1);
        host.Step(3);
        Assert.Equal(("upper", true), (ends.Single(), lower.Updates > updates));
        lower.Close();
        host.Until(() => !GameDialog.Active);
        host.Step(3);
        Assert.Equal(("upper lower", true), (string.Join(' ', ends), Qv.Touch.Enable));
        Assert.Same(lower, Lower.Instance);
    }

    [Fact]
    public void AWindowHoldsADialog()
    {
        var lower = Lower.Instance;
        Lower.StaticOpen();
        host.Until(() => lower.IsMain);
        _ = new OkWindow("wait");
        host.Step();
        var updates = lower.Updates;
        var drawn = lower.Drawn;
        host.Step(5);
        Assert.Equal((updates, drawn + 5), (lower.Updates, lower.Drawn));
        host.Answer();
        Tap();
        Assert.Equal((1, false), (lower.Taps, Qv.Touch.Enable));
        GameDialog.Restart();
        Assert.Equal((false, true), (GameDialog.Active, Qv.Touch.Enable));
    }

    /// <summary>Its object went with the old scene, and so did whoever waited for its end.</summary>
    [Fact]
    public void AfterAChangeOfSceneADialogIsMadeAnew()
    {
        var old = Lower.Instance;
        var ended = 0;
        Lower.StaticOpen(() => ended++);
        host.Until(() => old.IsMain);
        Scenes.Load("Next");
        host.Step(2);
        Assert.Equal((true, false, 0), (old.Done, GameDialog.Active, ended));
        Assert.NotSame(old, Lower.Instance);
        Lower.StaticOpen();
        host.Until(() => Lower.Instance.IsMain);
        Assert.Equal(1, Lower.Instance.Inits);
    }
}

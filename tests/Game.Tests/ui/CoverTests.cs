using Engine;
using Mode = LoaderScreen.Mode;

namespace Game.Tests.Ui;

/// <summary>What lies over all scenes: the loading cover, the back button, the answer to touches.</summary>
public sealed class CoverTests : IDisposable
{
    readonly UiHost host = new();

    public void Dispose()
    {
        Qv.Fade.In(0);
        host.Dispose();
    }

    /// <summary>Brightness in the middle of the upper edge, where the cover is dark blue and the scene white.</summary>
    int Shown() => host.TakePicture().At(960, 1060) & 255;

    [Fact]
    public void TheCoverOutlivesTheSceneAndGoesTheWayItCame()
    {
        var white = new Qv.Rect(-960, -540, 1920, 1080);
        host.Draw(() => Qv.Fig.Square.Disp(white, Qv.ColorEx.White));
        LoaderScreen.Out(Mode.Screen, .5f);
        Assert.True(LoaderScreen.IsBusy);
        host.Step(7);
        Assert.InRange(Shown(), 120, 240);
        host.Until(() => !LoaderScreen.IsBusy, 10);
        var covered = Shown();
        Scenes.Load("Next");
        host.Step(30);
        Assert.Equal((covered, true), (Shown(), LoaderScreen.IsDisp));
        LoaderScreen.In(Mode.None, .5f);
        host.Step(7);
        Assert.InRange(Shown(), covered + 20, 240);
        host.Until(() => !LoaderScreen.IsBusy, 10);
        Assert.Equal((255, false), (Shown(), LoaderScreen.IsDisp));

        LoaderScreen.Out(Mode.Fade, .1f);
        host.Until(() => !LoaderScreen.IsBusy, 5);
        Assert.Equal(0, Shown());
        // From black at once to the other cover, which then goes.
        LoaderScreen.In(Mode.Screen, .5f);
        Assert.InRange(Shown(), covered, covered + 30);
    }

    /// <summary>A length of 0 in a frame without time would divide nothing by nothing.</summary>
    [Fact]
    public void ACoverWithoutLengthIsThereAtOnce()
    {
        Time.Scale = 0;
        LoaderScreen.Out(Mode.Screen, 0);
        host.Step();
        Assert.False(LoaderScreen.IsBusy);
        var covered = Shown();
        Assert.InRange(covered, 40, 120);
        LoaderScreen.Out(Mode.Screen, .5f);
        host.Step(60);
        Assert.True(LoaderScreen.IsBusy);
        LoaderScreen.Clear();
        host.Step();
        Assert.Equal((false, false), (LoaderScreen.IsBusy, LoaderScreen.IsDisp));
    }

    [Fact]
    public void TheBackButtonSlidesInAndTellsOfTaps()
    {
        var button = UIReturnButton.Create();
        var taps = 0;
        button.Load();
        host.Draw(() =>
        {
            button.Disp();
            taps += button.Tap ? 1 : 0;
        });
        button.Visible = true;
        host.Until(() => button.IsMain);
        Scenes.Load("Next");
        host.Step(2);
        Assert.Same(button, UIReturnButton.Create());
        host.Tap(60, 1040);
        Assert.Equal(1, taps);
        button.Visible = true;
        Assert.True(button.IsMain); // nothing happens anew
        button.Visible = false;
        host.Until(() => button.IsEnd);
        host.Tap(60, 1040);
        Assert.Equal(1, taps);
        button.Object.Destroy();
        host.Step();
        Assert.NotSame(button, UIReturnButton.Create());
    }

    /// <summary>Also while a window holds the input and the game is paused; a fifth touch takes the place of the first.</summary>
    [Fact]
    public void EveryTouchIsAnswered()
    {
        Time.Scale = 0;
        Qv.Touch.Enable = false;
        host.Platform.Touch(0, TouchPhase.Began, 500, 500);
        host.Step(4);
        Assert.InRange(Lit(500), 500, 20000);
        host.Platform.Touch(0, TouchPhase.Ended, 500, 500);
        host.Step();
        for (var i = 1; i <= 4; i++) host.Tap(500 + 250 * i, 500);
        Assert.Equal(0, Lit(500));
        Assert.InRange(Lit(1500), 500, 20000);
        Assert.False(Qv.Touch.Enable);

        int Lit(int x) => host.TakePicture().Count(x - 80, 420, x + 80, 580, color => color > 0x303030);
    }
}

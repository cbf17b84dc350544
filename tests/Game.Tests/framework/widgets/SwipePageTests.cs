using Engine;
using Formats;
using QvUtil;

namespace Game.Tests.Framework;

/// <summary>Pages 1000 units wide; a unit is a pixel.</summary>
public sealed class SwipePageTests : IDisposable
{
    readonly FrameworkHost host = new();
    readonly List<string> log = [];
    readonly UISwipePage pager;
    readonly Qv.AePlayer now, next, screen;

    public SwipePageTests()
    {
        host.Step();
        var atlas = Ae.Atlas("Box");
        now = Page(0xFF0000FF);
        next = Page(0x0000FFFF);
        screen = Ae.Player(Ae.File(
            9,
            Ae.Box("Area", AnimationLayerKind.Sprite, "", 0, 0, 1000, 400),
            Ae.Box("Host", AnimationLayerKind.Nested, "", 0, 0, 1000, 400)));
        pager = new(now, next, screen["Area"], screen["Host"], UISwipePage.SLIDE_DELTA, UISwipePage.SLIDE_TIME, UISwipePage.SLIDE_RATIO)
        {
            OnChange = side => log.Add($"change {side}"),
            OnEnd = side => log.Add($"end {side}"),
            OnReturn = () => log.Add("return"),
        };
        pager.Play();
        screen.Play();
        host.Draw(() =>
        {
            pager.Main();
            screen.Disp();
            pager.Disp();
        }).Step();

        Qv.AePlayer Page(uint color) =>
            Ae.Player(Ae.File(9, Ae.Box("Ground", AnimationLayerKind.Sprite, "Box", 0, 0, 980, 380, color)), atlas);
    }

    public void Dispose() => host.Dispose();

    string Log
    {
        get
        {
            host.Until(() => !pager.IsSlide);
            var text = string.Join(", ", log);
            log.Clear();
            return text;
        }
    }

    // Slowly enough to be no flick.
    void Pull(int way)
    {
        host.Drag(960, 540, 960 + way, 540, Math.Abs(way) / 20);
        host.Step();
    }

    [Theory]
    [InlineData(240, "change -1, return")]
    [InlineData(260, "change -1, end -1")]
    [InlineData(-260, "change 1, end 1")]
    public void ADragTurnsThePageWhenItIsLongEnough(int way, string events)
    {
        Pull(way);
        Assert.Equal(events, Log);
    }

    [Fact]
    public void AFlickTurnsThePageInItsLastDirection()
    {
        host.Drag(960, 540, 1060, 540, 2);
        Assert.Equal("change -1, end -1", Log);

        // Pulled to the right, then flung back a little.
        foreach (var (phase, x) in new[]
        {
            (TouchPhase.Began, 960), (TouchPhase.Moved, 1160), (TouchPhase.Moved, 1100), (TouchPhase.Ended, 1100),
        })
        {
            host.Platform.Touch(0, phase, x, 540);
            host.Step();
        }
        Assert.EndsWith("end 1", Log);
    }

    [Fact]
    public void AcrossTheMiddleTheOtherPageComesIn()
    {
        host.Platform.Touch(0, TouchPhase.Began, 960, 540);
        host.Step();
        for (var x = 970; x <= 1060; x += 10) Move(x);
        for (var x = 1050; x >= 860; x -= 10) Move(x);
        host.Platform.Touch(0, TouchPhase.Ended, 860, 540);
        host.Step(2);
        Assert.Equal("change -1, change 1, return", Log);

        void Move(int x)
        {
            host.Platform.Touch(0, TouchPhase.Moved, x, 540);
            host.Step();
        }
    }

    [Fact]
    public void AButtonTurnsThePageWithBothInView()
    {
        pager.DragEnable = false;
        Pull(400);
        Assert.Equal("", Log);
        Assert.Same(now, screen["Host"].AePlayer);
        pager.SwipeExec(UISwipePage.Direction.Right);
        host.Step(4);
        var picture = host.TakePicture();
        Assert.Equal((0xFF0000, 0x0000FF, 0), (picture.At(480, 540), picture.At(1440, 540), picture.At(450, 540)));
        Assert.Equal("change 1, end 1", Log);
        host.Step();
        Assert.Equal((0f, 0f, false), (now.X, now.Y, next.Active));
        Assert.Equal(0xFF0000, host.TakePicture().At(960, 540));
    }

    [Fact]
    public void DisabledInTheMiddleOfASlideThePageStandsInItsPlace()
    {
        pager.SwipeExec(UISwipePage.Direction.Left);
        host.Step(4);
        pager.Enable = false;
        host.Step(2);
        Assert.Equal((0f, false), (now.X, pager.IsSlide));
    }
}

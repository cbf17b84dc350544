/*
 * Sends finger events through a hosted framework and checks which gestures the static Touch class
 * reports for them. Put sends one event and runs one step, so each call is a frame of its own, and
 * Seen then asks for six gestures of finger 0 in that frame. Touch keeps its state from step to
 * step, so the order of events, steps and assertions is part of what is tested. xUnit builds a new
 * object for each test case, and so a new host, which Dispose ends.
 */
using Engine;
using TestHost;
using Touch = Qv.Touch;

namespace Game.Tests.Framework;

public sealed class TouchTests : IDisposable
{
    static readonly Qv.Rect Area = new(-50, -50, 100, 100);

    readonly FrameworkHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>A finger goes down in the middle, travels in one step and is lifted in the next.</summary>
    [Theory]
    [InlineData(0, 0, "push tapPush", "push tap tapPush")]
    [InlineData(10, 0, "push tapPush", "push tap tapPush")]
    [InlineData(30, 40, "push tapPush drag", "push tap tapPush")] // a drag for whoever takes it, or else a tap
    [InlineData(60, 0, "drag", "")] // left the area, but may still come back and tap
    [InlineData(70, 0, "drag", "flick drag")]
    public void ATapIsToldFromAJourney(float dx, float dy, string moved, string lifted)
    {
        Put(TouchPhase.Began, 0, 0);
        Assert.Equal("edge push tapPush", Seen());
        // The travel decides: 30, 40 is 50 long and ends inside the area, so it is a drag and may
        // still be a tap. Released after 60 it is neither tap nor flick, after 70 it is a flick.
        Put(TouchPhase.Moved, dx, dy);
        Assert.Equal(moved, Seen());
        Put(TouchPhase.Ended, dx, dy);
        Assert.Equal(lifted, Seen());
        host.Step();
        Assert.Equal("", Seen());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void LeavingTheWindowEndsATouchWhereItIs(float way)
    {
        Put(TouchPhase.Began, -way, 0);
        Put(TouchPhase.Moved, way, 0);
        host.Platform.Focus(false);
        host.Step();
        // With 40 the finger has travelled 80, more than the 70 that make a flick above, yet a
        // cancelled touch reports just its push.
        Assert.Equal(("push", true, way, 0f), (Seen(), Touch.Cancelled(0), Touch.X(0), Touch.DeltaX(0)));
    }

    [Fact]
    public void ALongTapNeedsHalfASecondWithoutTravel()
    {
        Put(TouchPhase.Began, 0, 0);
        // Put has already made one step, so 15 steps are too few for a long tap and 17 are enough.
        host.Step(14);
        Assert.False(Touch.LongTap(0));
        host.Step(2);
        Assert.True(Touch.CheckLongTap(Area, 0));
        Put(TouchPhase.Ended, 0, 0);
        Assert.True(Touch.CheckLongTap(Area, 0));
        host.Step();
        Assert.False(Touch.LongTap(0));

        Put(TouchPhase.Began, 0, 0);
        Put(TouchPhase.Moved, 70, 0);
        // The finger is back within 10 of its start, but having been 70 away rules the long tap
        // out for good.
        Put(TouchPhase.Moved, 10, 0);
        host.Step(20);
        Assert.False(Touch.LongTap(0));
    }

    /// <summary>However long its way in all.</summary>
    [Fact]
    public void ATremblingPressIsALongTapAndATap()
    {
        Put(TouchPhase.Began, 0, 0);
        // Each move changes x by 6, so the way adds up to more than 170, while the finger stays
        // within 8.5 of its start. Distance from the start counts, not the sum.
        for (var i = 0; i < 30; i++) Put(TouchPhase.Moved, i % 2 * 6, i % 3 * 3);
        Assert.True(Touch.CheckLongTap(Area, 0));
        Put(TouchPhase.Ended, 0, 0);
        Assert.True(Touch.CheckTap(Area, 0));
    }

    [Fact]
    public void APressThatSomebodyFollowsIsNothingToOthers()
    {
        Put(TouchPhase.Began, 0, 0);
        Put(TouchPhase.Moved, 20, 0);
        Touch.Take(0);
        Assert.Equal("push", Seen());
        // Without Take, coming back to the start would make this a tap; a taken touch ends as a
        // flick.
        Put(TouchPhase.Ended, 0, 0);
        Assert.Equal("push flick", Seen());
    }

    [Fact]
    public void AClosedGateAnswersNoButKeepsThePlace()
    {
        Touch.Enable = false;
        Put(TouchPhase.Began, 10, 20);
        Assert.Equal("", Seen());
        Assert.Equal((10f, 20f), (Touch.X(0), Touch.Y(0)));
        Touch.Enable = true;
        // No step lies between: the gate hides the answers of the frame and does not lose them.
        Assert.Equal("edge push tapPush", Seen());
    }

    [Theory]
    [InlineData(-50, 0, true)]
    [InlineData(50, 0, true)]
    [InlineData(0, -50, true)]
    [InlineData(0, 50, false)]
    public void OnlyTheUpperEdgeLiesOutside(float x, float y, bool inside)
    {
        Put(TouchPhase.Began, x, y);
        Assert.Equal(inside, Touch.CheckPush(Area, 0));
        Assert.Equal(inside, Touch.CheckPush(0, 0, 100, 100, 0));
        // A circle of radius 50 has its rim inside, so all four points are hit.
        Assert.True(Touch.CheckPush(0, 0, 50, 0));
    }

    [Fact]
    public void TwoFingersPinchFrameByFrame()
    {
        Put(TouchPhase.Began, -100, 0);
        Put(TouchPhase.Began, 100, 0, 1);
        Assert.True(Touch.Pinch.Check);
        Assert.Equal((1f, 0f), (Touch.Pinch.Scale, Touch.Pinch.X));
        Put(TouchPhase.Moved, 200, 0, 1);
        // The distance grows from 200 to 300, hence 1.5, and the middle moves from 0 to 50. Both
        // values are changes since the last frame, so a step without movement gives 1 and 0.
        Assert.Equal((1.5f, 50f), (Touch.Pinch.Scale, Touch.Pinch.X));
        host.Step();
        Assert.Equal((1f, 0f), (Touch.Pinch.Scale, Touch.Pinch.X));
        Put(TouchPhase.Ended, -100, 0);
        host.Step();
        // The lifted finger keeps its place while the other is still down.
        Assert.Equal(2, Touch.Count);
        Assert.True(Touch.Pinch.Check);
        Put(TouchPhase.Ended, 200, 0, 1);
        host.Step();
        Assert.False(Touch.Pinch.Check);
    }

    /// <summary>Callers multiply the ratio into their zoom: it must stay a number.</summary>
    [Fact]
    public void FingersOnOnePointDontChangeTheZoom()
    {
        Put(TouchPhase.Began, 0, 0);
        Put(TouchPhase.Began, 10, 0, 1);
        Put(TouchPhase.Moved, 0, 0, 1);
        // The distance went from 10 to 0, and next it goes from 0 to 30: a plain division would
        // give 0 and then infinity.
        Assert.Equal(1, Touch.Pinch.Scale);
        Put(TouchPhase.Moved, 30, 0, 1);
        Assert.Equal(1, Touch.Pinch.Scale);
    }

    /// <summary>
    /// The words come in this fixed order, which the expected strings must follow.
    /// </summary>
    static string Seen() => string.Join(' ', new[]
    {
        Touch.CheckEdge(Area, 0) ? "edge" : null,
        Touch.CheckPush(Area, 0) ? "push" : null,
        Touch.CheckTap(Area, 0) ? "tap" : null,
        Touch.CheckTapPush(Area, 0) ? "tapPush" : null,
        Touch.CheckFlick(Area, 0) ? "flick" : null,
        Touch.CheckDrag(Area, 0) ? "drag" : null,
    }.Where(word => word != null));

    void Put(TouchPhase phase, float x, float y, int finger = 0)
    {
        host.Platform.Touch(finger, phase, x + 960, y + 540);
        host.Step();
    }
}

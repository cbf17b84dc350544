using System.Numerics;
using TestHost;

namespace Engine.Tests.Ui;

/// <summary>A list of 1000 in a frame of 400 in the middle of the screen, moved as a player would.</summary>
public sealed class ScrollTests : IDisposable
{
    readonly EngineHost host = new();
    readonly ScrollArea area;
    int changes;

    public ScrollTests()
    {
        var frame = new SceneObject("List", new SceneObject("Canvas")) { Size = new(600, 400) };
        frame.Parent!.Add<Canvas>();
        area = frame.Add<ScrollArea>();
        area.Content = new SceneObject("Content", frame) { Size = new(600, 1000), LocalPosition = new(0, -300, 0) };
        area.Bar = new SceneObject("Bar", frame) { Size = new(20, 400), LocalPosition = new(290, 0, 0) }.Add<ScrollBar>();
        area.Bar.Handle = new SceneObject("Handle", area.Bar.Object);
        area.Changed += _ => changes++;
        host.Step();
    }

    public void Dispose() => host.Dispose();

    float Scrolled => area.Content!.LocalPosition.Y + 300;

    [Fact]
    public void SwitchedOffTheToolkitDropsItsDragAndTakesNoInput()
    {
        host.Platform.Touch(0, TouchPhase.Began, 960, 500);
        host.Step().Platform.Touch(0, TouchPhase.Moved, 960, 540);
        host.Step();
        Assert.True(area.Dragging);

        Input.ToolkitEnabled = false;
        host.Step();
        Assert.False(area.Dragging);
        host.Platform.Touch(0, TouchPhase.Ended, 960, 540);
        host.Step(120);
        var held = Scrolled;
        host.Drag(960, 400, 960, 600).Platform.Point(960, 540);
        host.Platform.TurnWheel(-2);
        host.Step(30);
        Assert.Equal(held, Scrolled);

        Input.ToolkitEnabled = true;
        host.Drag(960, 400, 960, 600);
        Assert.True(Scrolled > held + 100);
    }

    [Fact]
    public void ContentFollowsTheFingerAndGlidesOn()
    {
        host.Platform.Touch(0, TouchPhase.Began, 960, 500);
        host.Step();
        Assert.Equal(0, changes);
        for (var y = 520; y <= 620; y += 20)
        {
            host.Platform.Touch(0, TouchPhase.Moved, 960, y);
            host.Step();
        }
        Assert.Equal(120, Scrolled, .01f);
        Assert.True(area.Dragging);
        host.Platform.Touch(0, TouchPhase.Ended, 960, 620);
        host.Step(3);
        Assert.True(Scrolled > 140, $"only at {Scrolled}");
        host.Tap(960, 540);
        var held = Scrolled;
        host.Step(5);
        Assert.Equal(held, Scrolled);
    }

    /// <summary>Whether the button comes up in the step of the last movement or later.</summary>
    [Fact]
    public void TheSameFlickGlidesEquallyFar()
    {
        area.Content!.Size = new(600, 100000);
        var ways = new List<float>();
        for (var late = 0; late <= 2; late++)
        {
            area.Normalized = Vector2.UnitY;
            host.Platform.Touch(0, TouchPhase.Began, 960, 400);
            host.Step();
            for (var y = 430; y <= 640; y += 30)
            {
                host.Platform.Touch(0, TouchPhase.Moved, 960, y);
                if (y < 640 || late > 0) host.Step();
            }
            if (late > 1) host.Step(late - 1);
            host.Platform.Touch(0, TouchPhase.Ended, 960, 640);
            host.Step(200);
            ways.Add((1 - area.Normalized.Y) * (100000 - 400));
        }
        Assert.InRange(ways.Max() / ways.Min(), 1, 1.1f);
        Assert.InRange(ways[0], 400, 1000);
    }

    [Fact]
    public void TheHandleOfTheBarStaysUnderTheFinger()
    {
        // Its lower end; the finger may miss the bar by a little.
        host.Platform.Touch(0, TouchPhase.Began, 960 + 290 - 18, 540 + 45);
        host.Step(3);
        Assert.Equal(0, Scrolled);
        host.Platform.Touch(0, TouchPhase.Moved, 960 + 290 - 30, 540 + 45 - 120);
        host.Step();
        Assert.Equal(300, Scrolled, .1f);
    }

    [Fact]
    public void PulledOverItsEndItGivesWayAndComesBack()
    {
        host.Platform.Touch(0, TouchPhase.Began, 960, 640);
        host.Step();
        host.Platform.Touch(0, TouchPhase.Moved, 960, 600);
        host.Step();
        host.Platform.Touch(0, TouchPhase.Moved, 960, 400);
        host.Step();
        Assert.InRange(Scrolled, -199, -50);
        Assert.Equal(Vector2.UnitY, area.Normalized);
        host.Platform.Touch(0, TouchPhase.Ended, 960, 400);
        host.Step(30);
        Assert.Equal(0, Scrolled);
        changes = 0;
        host.Step(5);
        Assert.Equal(0, changes);
    }

    [Fact]
    public void WheelBarAndCodeMoveIt()
    {
        host.Platform.Touch(1, TouchPhase.Began, 0, 0);
        Input.PointerX = 960;
        Input.PointerY = 540;
        host.Platform.TurnWheel(-1);
        host.Step(2);
        Assert.InRange(Scrolled, 50, 100);
        host.Step(8);
        Assert.Equal(120, Scrolled, .01f);
        Assert.Equal(.8f, area.Bar!.Value, .001f);
        Input.PointerX = 960 + 290;
        host.Platform.TurnWheel(1);
        host.Step(10);
        Assert.Equal(0, Scrolled, .01f);
        host.Tap(960 + 290, 540 - 190);
        Assert.Equal(600, Scrolled, .01f);
        Assert.Equal(-120, area.Bar.Handle!.LocalPosition.Y, .01f);
        area.Normalized = new(0, .5f);
        Assert.Equal(300, Scrolled, .01f);
        area.Vertical = false;
        host.Drag(960, 500, 960, 600).Step();
        Assert.Equal(300, Scrolled, .01f);
    }

    [Fact]
    public void ADragIsNoClickAndHiddenCellsTakeNone()
    {
        var clicks = new List<string>();
        foreach (var (name, y) in new[] { ("seen", 400), ("hidden", 200) })
        {
            var button = new SceneObject(name, area.Content) { Size = new(600, 100), LocalPosition = new(0, y, 0) }.Add<Button>();
            button.Clicked += () => clicks.Add(button.Object.Name);
        }
        host.Tap(960, 640);
        Assert.Equal(["seen"], clicks);
        host.Tap(960, 320);
        host.Drag(960, 640, 960, 652, 1);
        Assert.Equal(["seen"], clicks);

        // Neither is the click that stops the gliding list.
        area.Velocity = new(0, 400);
        host.Tap(960, 640);
        Assert.Equal(["seen"], clicks);
        host.Tap(960, 640);
        Assert.Equal(["seen", "seen"], clicks);
    }
}

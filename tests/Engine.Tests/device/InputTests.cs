using TestHost;

namespace Engine.Tests;

public class InputTests
{
    static string Seen() => string.Join(" ", Input.Touches.Select(touch => $"{touch.Finger}{touch.Phase}@{touch.X},{touch.Y}"));

    [Fact]
    public void EveryTouchLivesThroughAllItsPhases()
    {
        using var host = new EngineHost();
        var platform = host.Platform;
        platform!.Touch(0, TouchPhase.Began, 10, 20);
        platform.Touch(0, TouchPhase.Moved, 11, 20);
        platform.Touch(0, TouchPhase.Ended, 12, 20);
        platform.Touch(0, TouchPhase.Began, 50, 60);
        platform.Touch(1, TouchPhase.Began, 90, 90);
        List<string> steps = [];
        for (var i = 0; i < 4; i++)
        {
            host.Step();
            steps.Add(Seen());
        }

        platform.Touch(0, TouchPhase.Moved, 51, 60);
        platform.Touch(0, TouchPhase.Moved, 52, 60);
        platform.Touch(1, TouchPhase.Cancelled, 90, 90);
        host.Step();
        steps.Add(Seen());
        host.Step();
        steps.Add(Seen());
        Assert.Equal(
            [
                "0Began@10,20 1Began@90,90",
                "0Ended@12,20 1Stationary@90,90",
                "0Began@50,60 1Stationary@90,90",
                "0Stationary@50,60 1Stationary@90,90",
                "0Moved@52,60 1Cancelled@90,90",
                "0Stationary@52,60",
            ],
            steps);
    }

    /// <summary>Bars that have slid out wait under the bands of a window that isn't 16:9.</summary>
    [Theory]
    [InlineData(1920, 700, 336, 350, 339, 350)]
    [InlineData(1920, 700, 1584, 350, 1581, 350)]
    [InlineData(1024, 768, 500, 94, 500, 97)]
    [InlineData(1024, 768, 500, 674, 500, 671)]
    [InlineData(1366, 768, 700, 770, 0, 767)]
    public void ATouchThatBeginsBesideThePictureCountsForNothing(
        int width, int height, int outsideX, int outsideY, int insideX, int insideY)
    {
        using var host = new EngineHost(width, height);
        host.Platform.Touch(0, TouchPhase.Began, outsideX, outsideY);
        host.Platform.Touch(0, TouchPhase.Moved, width / 2, height / 2);
        host.Platform.Touch(0, TouchPhase.Ended, width / 2, height / 2);
        host.Step();
        Assert.Empty(Input.Touches);
        host.Platform.Touch(0, TouchPhase.Began, insideX, insideY);
        host.Platform.Touch(0, TouchPhase.Moved, outsideX, outsideY);
        host.Step(2);
        Assert.Equal($"0Moved@{outsideX},{outsideY}", Seen());
    }

    /// <summary>
    /// Two fingers on both sides of the window spread by a tenth for each notch, unless something else has used the
    /// wheel.
    /// </summary>
    [Fact]
    public void TheWheelPinchesWithoutTouchingAnything()
    {
        using var host = new EngineHost();
        host.Platform.TurnWheel(1);
        host.Step();
        Assert.Equal((1f, 0), (Input.Wheel, Input.Touches.Count));
        host.Step();
        var began = Input.Touches.ToArray();
        Assert.All(began, touch => Assert.True(touch.X is < 0 or > 1920));
        host.Step();
        Assert.Equal(1.1f, (Input.Touches[1].X - Input.Touches[0].X) / (began[1].X - began[0].X), .001f);
        host.Until(() => Input.Touches.Count == 0, 10);

        host.Platform.TurnWheel(1);
        host.Step();
        Input.WheelTaken = true;
        host.Step(3);
        Assert.Empty(Input.Touches);
    }

    /// <summary>A wheel that spins freely turns on while the player clicks.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void AClickIsWholeWhileTheWheelStillTurns(int stepsHeld)
    {
        using var host = new EngineHost();
        host.Platform.Point(500, 300);
        List<string> click = [];
        for (var step = 0; step < 12; step++)
        {
            host.Platform.TurnWheel(1);
            if (step == 4) host.Platform.Touch(0, TouchPhase.Began, 500, 300);
            if (step == 4 + stepsHeld) host.Platform.Touch(0, TouchPhase.Ended, 500, 300);
            host.Step();
            click.AddRange(Input.Touches
                .Where(touch => touch.X == 500 && touch.Phase != TouchPhase.Stationary)
                .Select(touch => $"{touch.Finger} {touch.Phase}"));
        }
        Assert.Equal(["0 Began", "0 Ended"], click);
    }

    [Fact]
    public void WorkOfOtherThreadsRunsOnceInTheNextStep()
    {
        using var host = new EngineHost();
        List<string> done = [];
        App.Post(() =>
        {
            done.Add("first");
            App.Post(() => done.Add("second"));
        });
        host.Step();
        Assert.Equal(["first"], done);
        host.Step(2);
        Assert.Equal(["first", "second"], done);
    }
}

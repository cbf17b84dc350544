using System.Numerics;
using Formats;

namespace Engine.Tests.Scene;

/// <summary>Movements, their order on a track, events and bones of a small figure: a body with an arm that holds a cup.</summary>
public sealed class FigureTests : IDisposable
{
    readonly Figure figure;
    readonly List<string> heard = [];

    public FigureTests()
    {
        SceneLoop.Reset();
        figure = new SceneObject { LocalPosition = new(100, 0, 0) }.Add<Figure>();
        figure.Mix = 0;
        figure.Event += (name, value) => heard.Add($"{name}:{value}");
        figure.Data = new FigureData(new()
        {
            Scale = 2,
            X = -10,
            Width = 20,
            Height = 30,
            Bones =
            [
                new() { Name = "Body" },
                new() { Name = "Arm", Parent = 0, Y = 20, Turn = 90 },
                new() { Name = "Cup", Parent = 1, X = 10, Y = 20, Upright = true },
            ],
            Movements =
            [
                new() { Name = "IDLE", Seconds = 2, Tracks = [Track(0, FigureFile.Channel.X, (0, 0), (1, 8), (2, 0))] },
                new()
                {
                    Name = "ATTACK",
                    Seconds = 1,
                    Tracks =
                    [
                        Track(1, FigureFile.Channel.Turn, (0, 0), (1, -90)),
                        Track(0, FigureFile.Channel.ScaleY, (0, 1), (1, .5f)),
                    ],
                    Events = [new() { Name = "Start" }, new() { Time = .5f, Name = "Hand", Value = "action" }],
                },
            ],
        });
    }

    public void Dispose() => SceneLoop.Reset();

    static FigureFile.Track Track(int bone, FigureFile.Channel channel, params (float Time, float Value)[] keys) =>
        new() { Bone = bone, Channel = channel, Times = [.. keys.Select(key => key.Time)], Values = [.. keys.Select(key => key.Value)] };

    void Bone(string name, float x, float y, float degrees)
    {
        Assert.True(figure.TryGetBone(name, out var position, out var turn));
        Assert.True(Vector3.Distance(new(x, y, 0), position) < .01f && MathF.Abs(turn - degrees) < .01f,
            $"{name} at {position} turned {turn}");
    }

    [Fact]
    public void BonesFollowTheirParentsFromTheRestingPose()
    {
        Bone("Arm", 100, 40, 90);
        Bone("Cup", 100, 60, 0);
        figure.Set(0, "IDLE", true);
        figure.Advance(.5f);
        Bone("Body", 108, 0, 0);
        figure.Set(0, "ATTACK", false).Time = 1;
        figure.Advance(0);
        Bone("Arm", 100, 20, 0);
        Bone("Cup", 120, 20, 0);
        figure.ClearTracks();
        figure.ScaleX = -1;
        figure.Advance(0);
        Bone("Arm", 100, 40, -90);
        Assert.False(figure.TryGetBone("Tail", out _, out _));
    }

    [Fact]
    public void MovementsFollowEachOtherAndTellTheirEventsOnce()
    {
        figure.Set(0, "IDLE", true);
        figure.Advance(.1f);
        var attack = figure.Set(0, "ATTACK", false);
        var idle = figure.Add(0, "IDLE", true);
        figure.Advance(.4f);
        Assert.Equal(["Start:"], heard);
        figure.Advance(.4f);
        figure.Advance(.4f);
        Assert.Equal(["Start:", "Hand:action"], heard);
        Assert.True(attack.Complete && attack.Time == attack.End);
        Bone("Arm", 100, 40, 90);
        figure.Advance(2.5f);
        Assert.True(idle is { Complete: true, Time: .5f });
        figure.Set(0, "ATTACK", true);
        figure.Advance(1.6f);
        Assert.Equal(6, heard.Count);
    }

    [Fact]
    public void ATrackFadesOut()
    {
        figure.Set(0, "ATTACK", false);
        figure.Advance(1);
        var empty = figure.SetEmpty(0, 1);
        figure.Advance(.5f);
        Bone("Arm", 100, 30, 53.13f);
        figure.Advance(.5f);
        Bone("Arm", 100, 40, 90);
        Assert.True(empty.Complete);
        Assert.False(figure.Has("DANCE"));
        figure.Set(0, "DANCE", true);
        figure.Advance(1);
        Bone("Arm", 100, 40, 90);
    }

    [Fact]
    public void BoundsAreThoseOnTheScreen()
    {
        figure.Object.LocalScale = new(.5f, .5f, 1);
        Assert.Equal(new(-10, 0, 20, 30), figure.Bounds);
    }
}

/*
 * Checks how a player moves through its frames: loops, markers, pauses, time scale, key search and
 * loading in the background. Ticks runs a player by hand and writes down the frame of each tick,
 * with a mark where the end was reached, so whole sequences can be compared as text. It makes no
 * host step, so the time between frames stays as the last host.Step left it. Where Play gets a
 * priority, the host's steps run the player instead.
 */
using Formats;
using Qv;

namespace Game.Tests.Framework;

public sealed class AePlayerTests : IDisposable
{
    readonly FrameworkHost host = new();

    public AePlayerTests() => host.Step();

    public void Dispose() => host.Dispose();

    static AePlayer Player(int last = 10)
    {
        var file = Ae.File(last);
        file.Markers = [new("a", 0, 20), new("b", 30, 40), new("late", 35, 90)];
        return Ae.Player(file);
    }

    // The frame that each tick shows, with a ! when that tick reached the end.
    static string Ticks(AePlayer player, int ticks)
    {
        var shown = new List<string>();
        for (var i = 0; i < ticks && player.Active; i++)
        {
            // Read before Disp, which already moves on to the next frame; EndFrame is read after
            // it, as it tells about the tick just made.
            var frame = player.Frame;
            player.Disp();
            shown.Add(frame + (player.EndFrame ? "!" : ""));
        }
        return string.Join(" ", shown);
    }

    [Fact]
    public void ALoopLeavesItsLastFrameOutAndAHeldRangeStaysThere()
    {
        var player = Player(4);
        player.Play();
        // With last frame 4 a loop shows 0 to 3, since 4 would be the same moment as 0. Without a
        // loop the player goes on to 4 and stays there, reporting the end in each tick.
        Assert.Equal("0 1 2 3! 0 1 2 3! 0", Ticks(player, 9));
        player.Loop = false;
        player.Play();
        Assert.Equal("0 1 2 3! 4! 4!", Ticks(player, 6));
    }

    [Fact]
    public void CountedPlaysEndAndTheNextOneIsEndless()
    {
        var player = Player(3);
        player.LoopCount = 2;
        player.Play(Priority.QV_AE_DISP);
        // Two rounds of three frames need six ticks, so 20 steps are more than enough.
        host.Step(20);
        Assert.False(player.Active);
        // The count is used up, and 0 means endless, so the following Play repeats without limit.
        Assert.Equal(0, player.LoopCount);
        player.Play();
        Assert.Equal("0 1 2! 0 1 2! 0 1 2! 0", Ticks(player, 10));
    }

    [Fact]
    public void AMarkerIsFollowedByTheNextOneWithoutAReset()
    {
        var resets = 0;
        var player = Ae.Player(new()
        {
            LastFrame = 40,
            Markers = [new("a", 0, 3), new("b", 30, 32)],
            Layers = [Ae.Box("L", AnimationLayerKind.Sprite, "", 0, 0, 1, 1)],
        });
        // Replaces the layer from the file to count the resets its player asks for.
        player[0] = new Counting { OnReset = () => resets++ };
        player.Play("a", "b");
        Assert.Equal(1, resets);
        Assert.Equal("0 1 2! 30", Ticks(player, 4));
        // Going from a to b is no reset, so layers carry on through the change.
        Assert.Equal(1, resets);
        Assert.Equal("31! 30 31!", Ticks(player, 3));
        // The end of b was reached twice, and the reset belongs to the tick that reaches it: the
        // second one is counted although 30 has not been shown again.
        Assert.Equal(3, resets);
    }

    sealed class Counting : AeLayer
    {
        public Action OnReset = null!;

        public override void Reset() => OnReset();
    }

    [Fact]
    public void AStallSkipsAFewFramesOnly()
    {
        var player = Player(100);
        Engine.Time.Scale = 9;
        // The scale takes effect with the next step, which measures the time that the following
        // ticks use.
        host.Step();
        player.Play();
        // Nine frames' worth of time moves the player by four at most.
        Assert.Equal("0 4 8", Ticks(player, 3));
        Engine.Time.Scale = 0;
        host.Step();
        Assert.Equal("12 12", Ticks(player, 2));
        player.UnscaleTime = true;
        // Scaled time stands still, yet the unscaled player goes on by one frame a tick.
        Assert.Equal("12 13", Ticks(player, 2));
        // The scale is static and would otherwise reach into other tests.
        Engine.Time.Scale = 1;
    }

    [Fact]
    public void APausedPlayerKeepsItsFrameAndTellsWhetherItIsAtTheEnd()
    {
        var player = Player();
        player.Play();
        player.Pause = true;
        Assert.Equal("0 0", Ticks(player, 2));
        // Setting the frame works in a pause too, and the end is judged by the new place.
        player.Frame = 10;
        Assert.Equal("10! 10!", Ticks(player, 2));
    }

    [Fact]
    public void KeysHoldUntilTheNextOneInBothDirectionsAndBehindTheEnd()
    {
        var file = Ae.File(40, Ae.Box("L", AnimationLayerKind.Sprite, "", 0, 0, 1, 1));
        file.Layers[0].Keys = [new() { Frame = 2, WX = 2 }, new() { Frame = 5, WX = 5 }, new() { Frame = 8, WX = 8 }];
        file.Layers[0].InFrame = 1;
        file.Layers[0].OutFrame = 60;
        var player = Ae.Player(file);
        player.Play();
        var shown = new List<float>();
        foreach (var frame in new[] { 0, 1, 2, 4, 5, 7, 8, 39, 50, 6, 3, 61 })
        {
            player.Frame = frame;
            player.Disp();
            shown.Add(player["L"].X);
            player.Frame = 0; // the search begins where it ended
        }
        // At 0 and 61 the layer is outside its range of 1 to 60 and keeps its old place: first the
        // starting value 1920, at last the 2 from frame 3. Frame 1 lies before the first key and
        // uses that one. 50 is behind the animation's last frame but still within the layer's
        // range.
        Assert.Equal([1920, 2, 2, 2, 5, 5, 8, 8, 8, 5, 2, 2], shown);
    }

    [Fact]
    public void AHiddenPlayerStillUpdatesItsLayers()
    {
        var player = Ae.Player(Ae.File(9, Ae.Box("L", AnimationLayerKind.Sprite, "S", 0, 0, 1, 1)), Ae.Atlas("S"));
        var updates = 0;
        // PreDisp gets the key by reference, so the number of calls ends up as the layer's X.
        player[0].PreDisp = (AePlayer _, ref AePlayer.FrameData key) => key.WX = ++updates;
        player.Visible = false;
        player.Play();
        Assert.Empty(Ae.Queued(() => Ticks(player, 2)));
        Assert.Equal((2, 2), (updates, player.Frame));
        player.UpdatePos(); // what PreDisp has changed stays
        // Another call of PreDisp would make this 3.
        Assert.Equal(2, player[0].X);
    }

    [Fact]
    public void LayersAndMarkersAreFoundByName()
    {
        var player = Ae.Player(new()
        {
            Markers = [new("Out", 0, 1), new("In", 1, 2)],
            Layers =
            [
                Ae.Box("A", AnimationLayerKind.Sprite, "", 0, 0, 1, 1),
                Ae.Box("B", AnimationLayerKind.Event, "", 0, 0, 1, 1),
                Ae.Box("A", AnimationLayerKind.Nested, "", 0, 0, 1, 1),
            ],
        });
        Assert.Equal((3, 0, 1), (player.Length, player.GetLayerNo("A"), player.GetLayerNo("B")));
        // The name A belongs to the first layer that has it. The later one can be reached by
        // number only and has no name to report.
        Assert.Equal(("A", null), (player.GetLayerName(0), player.GetLayerName(2)));
        Assert.Equal((1, "Out", false), (player.GetMarkerNo("In"), player.GetMarkerName(0), player.CheckMarkerName("Loop")));
        Assert.Throws<KeyNotFoundException>(() => player["C"]);
    }

    [Fact]
    public void AnAnimationIsParsedInTheBackground()
    {
        var file = Ae.File(9, Ae.Box("L", AnimationLayerKind.Button, "S", 0, 0, 1, 1));
        var player = AePlayer.CreateAsync(file.Write(), Ae.Atlas("S"), true);
        // Loading is finished in later steps, so the player can't be ready right after the call.
        Assert.False(player.Ready);
        host.Until(() => player.Ready);
        // The last argument of CreateAsync was true: the player starts by itself once it is
        // loaded.
        Assert.True(player.Active);

        var unwanted = AePlayer.CreateAsync(file.Write(), Ae.Atlas("S"), true);
        // Deleted while still loading: the work runs to its end, but the player must not start.
        unwanted.Delete();
        host.Until(() => unwanted.Ready);
        Assert.False(unwanted.Active);

        // Loading into a player that was ready: after the failure it is no longer ready, and Error
        // names the layer and the sprite.
        player.SetDataAsync(file.Write(), Ae.Atlas());
        host.Until(() => player.Error != null);
        Assert.False(player.Ready);
        Assert.Equal("the layer L needs the sprite S, which no atlas has", player.Error);

        player = AePlayer.CreateAsync("No/Such", Ae.Atlas(), false);
        // A path that can't be loaded also ends in Error, not in an exception from the call or a
        // step.
        host.Until(() => player.Error != null);
    }
}

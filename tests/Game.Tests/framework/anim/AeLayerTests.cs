/*
 * Builds one-layer animations with the helpers of Ae and checks what their layers compute, queue
 * for drawing or refuse. Most tests run a player by hand: Play starts it, each Disp is one tick,
 * and Ae.Queued returns the draw objects of that tick. Since each atlas sprite has a texture of
 * its own, a drawn texture can be traced back to the sprite's name. The last test feeds damaged
 * bytes to the parser and plays whatever it accepts.
 */
using Formats;
using Qv;

namespace Game.Tests.Framework;

public sealed class AeLayerTests : IDisposable
{
    readonly FrameworkHost host = new();

    public AeLayerTests() => host.Step();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Digits first, then point and minus. A number layer is given the name N0 alone and gets the
    /// other glyphs from the atlas, where they follow in this order.
    /// </summary>
    static readonly string[] Glyphs = [.. "0123456789.-".Select(glyph => "N" + glyph)];

    [Fact]
    public void ABoxFollowsItsKeyAndTheMirror()
    {
        var player = Ae.Player(Ae.File(9, Ae.Box("L", AnimationLayerKind.Nested, "", 0, 0, 100, 50)));
        // Values before the first update; the key is not applied until UpdatePos or Disp runs.
        Assert.Equal((1920, 0, 1, 0), (player[0].X, player[0].Y, player[0].W, player[0].H));
        (player.X, player.Y) = (10, 20);
        player.UpdatePos();
        // The box reaches from -50 to 50 and from -25 to 25; the player's place adds 10 and 20.
        // The corners go round from the first one, and a flip swaps them while the box, being
        // centred on the player, covers the same area.
        Assert.Equal(new(-40, -5, 60, -5, 60, 45, -40, 45), player[0].Pos);
        player.Flip = Flip.H;
        player.UpdatePos();
        Assert.Equal(new(60, -5, -40, -5, -40, 45, 60, 45), player[0].Pos);
        player.Flip = Flip.HV;
        player.UpdatePos();
        Assert.Equal(new(60, 45, -40, 45, -40, -5, 60, -5), player[0].Pos);
        // Both axes are flipped here, so the corners run from the far end back, and the hit test
        // must still work.
        Assert.True(player[0].CheckHit(0, 0));
        player[0].Active = false;
        Assert.False(player[0].CheckHit(0, 0));
    }

    [Fact]
    public void ATurnedBoxIsHitOnlyWhereItIs()
    {
        var file = Ae.File(9, Ae.Box("L", AnimationLayerKind.Sprite, "", 0, 0, 0, 0));
        // The long side runs along 100, 100 and the short one along -10, 10: a narrow diagonal
        // strip. 80, 20 lies in its bounding box but far from the strip.
        file.Layers[0].Keys[0] = new() { XX = 100, XY = 100, YX = -10, YY = 10 };
        var player = Ae.Player(file);
        player.UpdatePos();
        Assert.True(player[0].CheckHit(50, 55));
        Assert.False(player[0].CheckHit(80, 20));
    }

    [Theory]
    [InlineData(7, 3, "007")]
    [InlineData(1234, 3, "234")]
    [InlineData(-5, 3, "-005")]
    [InlineData(1234, 0, "1234")]
    [InlineData(0, 0, "0")]
    [InlineData(long.MinValue, 0, "-9223372036854775808")]
    public void ANumberIsWrittenWithSprites(long number, int digits, string shown) =>
        Assert.Equal(shown, Written(digits, layer => layer.Number = number));

    [Theory]
    [InlineData(3.14159, 0, "3.141")]
    [InlineData(-.5, 0, "-0.5")]
    [InlineData(2.25, 0, "2.25")]
    [InlineData(2.0, 0, "2")]
    [InlineData(.7f, 0, "0.7")]
    [InlineData(1.005, 2, "01.005")]
    public void ADecimalShowsUpToThreePlaces(double number, int digits, string shown) =>
        Assert.Equal(shown, Written(digits, layer => layer.Decimal = number));

    [Fact]
    public void ANumberComesBackAfterADecimal() => Assert.Equal("7", Written(0, layer =>
    {
        // The last value equals the first, so a layer that skips unchanged numbers must notice
        // that a decimal came between.
        layer.Number = 7;
        layer.Decimal = 2.5;
        layer.Number = 7;
    }));

    static string Written(int digits, Action<AeLayer> set)
    {
        // A stands in front so that N0 is not the first sprite of the atlas; glyphs must be
        // counted from the layer's own sprite.
        var atlas = Ae.Atlas(["A", .. Glyphs]);
        var layer = Ae.Box("L", AnimationLayerKind.Number, "N0", 0, 0, 10, 20);
        layer.Digits = (byte)digits;
        var player = Ae.Player(Ae.File(9, layer), atlas);
        set(player[0]);
        player.Play();
        var drawn = Ae.Queued(player.Disp).Select(draw => draw.Tex).ToArray();
        // After drawing, X is the left edge of the last glyph. The box begins at -5 and each glyph
        // is 10 wide, so three glyphs end with X at 15.
        Assert.Equal(-5 + 10 * (drawn.Length - 1), player[0].X);
        return string.Concat(drawn.Select(texture => Glyphs.First(name => atlas[name].Tex == texture)[1]));
    }

    [Fact]
    public void ARightAlignedNumberEndsInItsBox()
    {
        var layer = Ae.Box("L", AnimationLayerKind.Number, "N0", 0, 0, 10, 20);
        layer.RightAligned = true;
        var player = Ae.Player(Ae.File(9, layer), Ae.Atlas(Glyphs));
        player[0].Number = 12345;
        player.Play();
        player.Disp();
        // The last digit fills the box itself and the other four stand to its left; aligned left,
        // X would be 35.
        Assert.Equal(-5, player[0].X);
    }

    [Fact]
    public void ACycleCountsTicksAndStandsStillInAPause()
    {
        var atlas = Ae.Atlas("A", "B", "C");
        foreach (var kind in new[] { AnimationLayerKind.Sprite, AnimationLayerKind.Sprite3d })
        {
            var layer = Ae.Box("L", kind, "B", 0, 0, 10, 10);
            layer.AnimeSize = 2;
            layer.AnimeFrames = 3;
            var player = Ae.Player(Ae.File(99, layer), atlas);
            player.Play();
            // Two sprites from B on, three ticks each. A is never shown, though it is the first in
            // the atlas.
            Assert.Equal("BBBCCCBBB", Shown(player, 9));
            player.Pause = true;
            Assert.Equal("CCCCC", Shown(player, 5));
            // Play begins the cycle anew: going on from the pause would show C.
            player.Play();
            Assert.Equal("BB", Shown(player, 2));
        }

        string Shown(AePlayer player, int ticks) => string.Concat(Enumerable.Range(0, ticks).Select(_ =>
        {
            var drawn = Ae.Queued(player.Disp)[0].Tex;
            return "ABC".First(name => atlas[name.ToString()].Tex == drawn);
        }));
    }

    [Fact]
    public void ANestedPlayerStandsInTheMiddleAndFadesWithItsHost()
    {
        var inner = Ae.Player(Ae.File(99));
        var outer = Ae.Player(Ae.File(99, Ae.Box("L", AnimationLayerKind.Nested, "", 100, 50, 200, 100, 0xFFFFFF80)));
        outer[0].AePlayer = inner;
        outer.Alpha = .5f;
        outer.Play();
        inner.Play();
        outer.Disp();
        Assert.Equal((100, 50, 1), (inner.X, inner.Y, inner.Frame));
        // The layer's alpha 0x80 is 128 / 255 = .502, times the host's .5.
        Assert.Equal(.251f, inner.Alpha, .001f);
    }

    [Fact]
    public void AnEventRunsInTheTicksThatShowIt()
    {
        var calls = new List<int>();
        var layer = Ae.Box("L", AnimationLayerKind.Event, "", 0, 0, 1, 1);
        layer.InFrame = 2;
        layer.OutFrame = 3;
        var player = Ae.Player(Ae.File(9, layer));
        player[0].Event = () => calls.Add(player.Frame);
        player.Play();
        for (var i = 0; i < 9; i++) player.Disp();
        // InFrame and OutFrame both belong to the range, and the event still sees the frame being
        // shown, as the player moves on afterwards.
        Assert.Equal([2, 3], calls);
    }

    [Fact]
    public void AMaskThatIsNotShownHidesNothing()
    {
        var player = Ae.Player(Ae.File(9, Ae.Box("L", AnimationLayerKind.Mask, "S", 0, 0, 10, 10)), Ae.Atlas("S"));
        player.Play();
        player.Visible = false;
        player.Disp();
        Assert.Equal(0, Graphic.AddPass);
        player.Visible = true;
        player[0].Visible = false;
        player.Disp();
        Assert.Equal(0, Graphic.AddPass);
    }

    [Fact]
    public void APropertyOfAnotherKindIsNeutral()
    {
        var layer = new AeLayerAtlas(null) { String = "A", Number = 5, Color = 0x12345678 };
        Assert.Equal(("", 0, ColorEx.White), (layer.String, layer.Number, layer.Color));
    }

    [Fact]
    public void TextLayersWriteNumbers()
    {
        var layer = new AeLayerText("", new(20, 0, 0, 0, true), ColorEx.White);
        // The number is set to -12 again after a text and after a decimal; each time it must
        // replace what was written in between, although it is the same number as before.
        Assert.Equal("-12", Set(() => layer.Number = -12));
        Assert.Equal("A", Set(() => layer.String = "A"));
        Assert.Equal("-12", Set(() => layer.Number = -12));
        Assert.Equal("0.25", Set(() => layer.Decimal = .25));
        Assert.Equal("-12", Set(() => layer.Number = -12));
        Assert.Equal("2", Set(() => layer.Decimal = 2));
        // Text is not held to three places as the sprites are, so a small value appears with an
        // exponent.
        Assert.Equal("1E-05", Set(() => layer.Decimal = .00001));

        string Set(Action set)
        {
            set();
            return layer.String;
        }
    }

    [Fact]
    public void DamagedFilesAreRefusedOrPlayed()
    {
        var atlas = Ae.Atlas("S", "T");
        // One layer of each kind, so that the damage below reaches the data of them all.
        var layers = Enum.GetValues<AnimationLayerKind>().Select(kind => Ae.Box(kind.ToString(), kind, "S", 0, 0, 10, 10)).ToArray();
        foreach (var layer in layers)
        {
            layer.RingSize = 8;
            layer.Outline = 1;
            layer.Keys = [layer.Keys[0], layer.Keys[0] with { Frame = 3 }];
        }
        layers[0].AnimeSize = 2;
        var whole = new AnimationFile { LastFrame = 5, Markers = [new("In", 0, 5)], Layers = layers }.Write();

        // Each shorter piece must be refused; the full length is left out, as that one is valid.
        for (var length = 0; length < whole.Length; length++) Assert.NotNull(Try(whole[..length]));
        int refused = 0, memory = 0;
        for (var at = 0; at < whole.Length; at++)
            foreach (var value in new byte[] { 0, 1, 0x7F, 0x80, 0xFF })
            {
                var damaged = whole.ToArray();
                damaged[at] = value;
                // Measures what this thread allocates in one try. A damaged count must not make
                // the parser reserve huge arrays before it finds the data missing.
                var before = GC.GetAllocatedBytesForCurrentThread();
                refused += Try(damaged) != null ? 1 : 0;
                memory = (int)long.Max(memory, GC.GetAllocatedBytesForCurrentThread() - before);
            }
        // Many changes merely alter a value and stay playable, so just a lower limit is asked for;
        // five tries for each byte are the most there can be.
        Assert.InRange(refused, 100, whole.Length * 5);
        Assert.InRange(memory, 0, 20_000_000);

        // Why the bytes were refused; null when they could be played.
        string? Try(byte[] bytes)
        {
            AePlayer player;
            try
            {
                player = AePlayer.Create(bytes, atlas, false);
            }
            catch (Exception refusal) when (refusal is InvalidDataException or IndexOutOfRangeException or ArgumentOutOfRangeException)
            {
                // These three exceptions count as a refusal. Another type passes through and fails
                // the test.
                return refusal.Message;
            }
            // Accepted bytes must also play without an exception: eight ticks run past the last
            // frame, 5, and then each marker gets three.
            player.Play();
            for (var i = 0; i < 8; i++) player.Disp();
            for (var i = 0; i < player.MarkerCount; i++)
            {
                player.Play(i);
                for (var j = 0; j < 3; j++) player.Disp();
            }
            return null;
        }
    }
}

using Engine;
using Formats;
using QvUtil;
using TestHost;

namespace Game.Tests.Framework;

public sealed class LayerKindTests : IDisposable
{
    readonly FrameworkHost host = new(192, 108);

    public LayerKindTests() => host.Step();

    public void Dispose() => host.Dispose();

    // Red, green, blue and white quarters: left below, right below, left above, right above.
    static Qv.Atlas.Texture Quarters() => TestPictures.Sprite(TestPictures.Make(2, (x, y) => (x, y) switch
    {
        (0, 0) => 0xFFFF0000,
        (1, 0) => 0xFF00FF00,
        (0, 1) => 0xFF0000FF,
        _ => 0xFFFFFFFF,
    }));

    Qv.AePlayer Shown(Func<Qv.AeLayer, Qv.AeLayer> replace)
    {
        var atlas = Qv.Atlas.Create();
        atlas.AddTexture(Quarters(), "Box");
        var player = Ae.Player(Ae.File(9, Ae.Box("L", AnimationLayerKind.Sprite, "Box", 0, 0, 800, 800)), atlas);
        player[0] = replace(player[0]);
        player.Play(Qv.Priority.QV_AE_DISP);
        return player;
    }

    // What is seen in the quarters of the box, and where the layer answers touches.
    [Theory]
    [InlineData(0, false, .25f, "R.B.", -400, -200, -400, 400)]
    [InlineData(0, true, .25f, ".G.W", 200, 400, -400, 400)]
    [InlineData(1, false, .25f, "RG..", -400, 400, -400, -200)]
    [InlineData(1, true, .25f, "..BW", -400, 400, 200, 400)]
    [InlineData(0, false, 7, "RGBW", -400, 400, -400, 400)]
    [InlineData(0, false, -1, "....", -400, -400, -400, 400)]
    public void ABarCutsItsPictureWithItsBox(
        int direction, bool reverse, float rate, string seen, float left, float right, float bottom, float top)
    {
        var player = Shown(layer => new AeLayerGauge(layer) { Direction = direction, IsReverse = reverse, Rate = rate });
        var picture = host.TakePicture();
        Assert.Equal(seen, Corners(picture, 35));
        Assert.Equal(new(left, bottom, right, bottom, right, top, left, top), player[0].Pos);
    }

    [Theory]
    [InlineData(false, .25f, "...W")]
    [InlineData(false, .5f, ".G.W")]
    [InlineData(true, .5f, "R.B.")]
    [InlineData(false, 1, "RGBW")]
    public void ARoundGaugeFillsLikeAClock(bool reverse, float rate, string seen)
    {
        var white = TestPictures.Sprite(TestPictures.Plain(0xFFFFFFFF));
        Shown(layer => new AeLayerGaugeCircle(layer, white) { IsReverse = reverse, Rate = rate });
        var picture = host.TakePicture();
        Assert.Equal(seen, Corners(picture, 35));
        Assert.Equal(seen, Corners(picture, 3));
    }

    [Fact]
    public void ARadioButtonTurnsTheOthersOff()
    {
        Qv.AeLayer[] shown = [new(), new(), new()];
        var player = Ae.Player(Ae.File(
            9,
            Enumerable.Range(0, 3).Select(i => Ae.Box($"B{i}", AnimationLayerKind.Sprite, "", 400 * i - 400, 0, 300, 300)).ToArray()));
        player.Play(Qv.Priority.QV_AE_DISP);
        var buttons = new RadioButton(player[0], shown[0]);
        buttons.Add(player[1], shown[1]);
        buttons.Add(player[2], shown[2]);
        host.Draw(buttons.UpdateMain).Step();
        Assert.Equal(0, buttons.SelectIndex);
        host.Tap(136, 54);
        Assert.Equal((2, false, true), (buttons.SelectIndex, shown[0].Visible, shown[2].Visible));
    }

    [Fact]
    public void AMultiButtonExchangesLayersWhileItIsPressed()
    {
        var sprite = Quarters();
        Qv.AeLayer off = new(), on = new();
        Shown(_ =>
        {
            var button = new AeLayerButtonMulti(new(sprite, sprite), null);
            button.AddLayer(off, on);
            return button;
        });
        host.Step();
        Assert.Equal((true, false), (off.Visible, on.Visible));
        host.Platform.Touch(0, TouchPhase.Began, 96, 54);
        host.Step();
        Assert.Equal((false, true), (off.Visible, on.Visible));
    }

    [Fact]
    public void ASceneObjectFollowsItsLayer()
    {
        var moved = new SceneObject("Effect") { Active = false };
        var camera = Qv.Graphic.GetLayer(Qv.Layer.MAIN).Camera;
        var player = Shown(_ => new AeLayerEngineObject(moved, camera));
        (player.X, player.Y) = (300, -200);
        host.Step();
        Assert.True(moved.Active);
        Assert.Equal(300, moved.Position.X, .01f);
        Assert.Equal(-200, moved.Position.Y, .01f);
        Assert.Equal(0, moved.Position.Z);
    }

    /// <summary>A letter for each colour around the middle: lower left, lower right, upper left, upper right.</summary>
    static string Corners(Picture picture, int far)
    {
        return At(-far, -far) + At(far, -far) + At(-far, far) + At(far, far);

        string At(int x, int y) => picture.At(96 + x, 54 + y) switch
        {
            0xFF0000 => "R",
            0x00FF00 => "G",
            0x0000FF => "B",
            0xFFFFFF => "W",
            _ => ".",
        };
    }
}

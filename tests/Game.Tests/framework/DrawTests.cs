using Engine;
using Qv;
using Attribute = Qv.Attribute;

namespace Game.Tests.Framework;

/// <summary>Windows here are a tenth of the virtual screen: 10 units make a pixel.</summary>
public class DrawTests
{
    const int Red = 0xFF0000, Green = 0x00FF00, Blue = 0x0000FF, White = 0xFFFFFF, Black = 0;

    static readonly Rect Everything = new(-960, -540, 1920, 1080);

    [Fact]
    public void LayersCoverEachOtherInTheirOwnOrder()
    {
        using var host = new FrameworkHost(192, 108);
        Graphic.CreateLayer(Layer.MAIN2, (int)LayerDepth.MAIN2, ClearFlags.Nothing, true);
        Graphic.CreateLayer(Layer.MAIN3, (int)LayerDepth.MAIN3, ClearFlags.Nothing, true);
        Graphic.CreateLayer(Layer.TOP, (int)LayerDepth.TOP, ClearFlags.Nothing, true);
        Layer[] order = [Layer.BACK, Layer.MAIN, Layer.MAIN2, Layer.MAIN3, Layer.TOP, Layer.FRONT];
        // Stairs: each layer begins farther to the right. The last one is queued first.
        host.Draw(() =>
        {
            for (var i = order.Length - 1; i >= 0; i--)
            {
                Graphic.SetLayer(order[i]);
                Fig.Square.Disp(new Rect(-900 + 300 * i, -540, 1800 - 300 * i, 1080), new ColorEx((byte)(40 * i + 40), 0, 0, 255));
            }
            Graphic.SetLayer(Layer.MAIN);
        });
        var picture = host.TakePicture();
        for (var i = 0; i < order.Length; i++) Assert.Equal((40 * i + 40) << 16, picture.At(20 + 30 * i, 50));

        // Without its camera a layer takes no requests, and the others stay.
        Graphic.DeleteLayer(Layer.TOP);
        picture = host.TakePicture();
        Assert.Equal(160 << 16, picture.At(20 + 30 * 4, 50));
        Assert.Equal(240 << 16, picture.At(20 + 30 * 5, 50));
    }

    [Theory]
    [InlineData(1920, 1080, 1920, 1080)]
    [InlineData(2400, 1080, 2400, 1080)]
    [InlineData(1440, 1080, 1920, 1440)]
    [InlineData(640, 360, 1920, 1080)]
    public void TheVirtualScreenTakesTheWindowsShape(int width, int height, float virtualWidth, float virtualHeight)
    {
        using var host = new FrameworkHost(width, height);
        CheckSize();
        host.Platform.Resize(500, 500);
        host.Platform.Resize(width, height);
        CheckSize();

        void CheckSize()
        {
            Assert.Equal((virtualWidth, virtualHeight), (Graphic.ScreenW, Graphic.ScreenH));
            float x = 0, y = 0;
            Graphic.ChangePositionOrginalToVirtual(ref x, ref y);
            Assert.Equal((-virtualWidth / 2, -virtualHeight / 2), (x, y));
            Graphic.ChangePositionVirtualToOrginal(ref x, ref y);
            Assert.Equal((0f, 0f), (x, y));
        }
    }

    [Fact]
    public void EqualNeighboursSetTheirMaterialOnce()
    {
        using var host = new FrameworkHost(192, 108);
        var sprite = TestPictures.Sprite(TestPictures.Plain(0xFFFFFFFF));
        host.Draw(() =>
        {
            for (var i = 0; i < 100; i++) Sprite.Disp(sprite, i, 0, 10, 10, Attribute.NORMAL);
            for (var i = 0; i < 100; i++) Sprite.Disp(sprite, i, 0, 10, 10, Attribute.PLUS);
        });
        host.TakePicture();
        Assert.Equal(2, Graphics.PassChanges);
    }

    [Fact]
    public void ATrimmedSpriteFillsItsPartOfTheBox()
    {
        using var host = new FrameworkHost(192, 108);
        var sprite = TestPictures.Sprite(TestPictures.Plain(0xFFFFFFFF), x0: .5f, y0: 0, x1: 1, y1: .25f);
        host.Draw(() => Sprite.Disp(sprite, 0, 0, 400, 400, Attribute.NORMAL));
        var picture = host.TakePicture();
        Assert.Equal(20 * 10, picture.Count(0, 0, 192, 108, color => color == White));
        Assert.Equal(White, picture.At(96, 34));
        Assert.Equal(White, picture.At(96 + 19, 34 + 9));
    }

    /// <summary>The closed view opens in the shape only, for pictures with and without a separate alpha texture.</summary>
    [Fact]
    public void AMaskClipsWhatIsDrawnInside()
    {
        using var host = new FrameworkHost(192, 108);
        var mask = new Mask();
        Engine.Texture diamond = TestPictures.Diamond(), red = TestPictures.Plain(0xFFFF0000), green = TestPictures.Plain(0xFF00FF00);
        // Its colours are opaque; what shows stands in the other texture.
        var blue = TestPictures.Sprite(TestPictures.Plain(0xFF0000FF), TestPictures.Make(2, (x, _) => x == 0 ? 0xFFFFFFFF : 0xFF000000));
        host.Draw(() =>
        {
            Sprite.Disp(red, new Rect(-960, -540, 960, 1080), Attribute.NORMAL);
            mask.Start();
            mask.Clear();
            mask.Disp(diamond, 0, 0, 800, 800, false);
            Sprite.Disp(green, Everything, Attribute.NORMAL);
            Sprite.Disp(blue, new Rect(-960, -540, 1920, 540), Attribute.NORMAL);
            mask.End();
            Sprite.Disp(red, new Rect(800, 400, 160, 140), Attribute.NORMAL);
        });
        var picture = host.TakePicture();
        Assert.Equal((Red, Black), (picture.At(30, 30), picture.At(160, 30))); // before, outside the shape
        Assert.Equal((Green, Green), (picture.At(96 - 15, 54 + 15), picture.At(96 + 15, 54 + 15)));
        Assert.Equal((Red, Black), (picture.At(96 - 25, 54 + 25), picture.At(96 + 25, 54 + 25))); // corners of the diamond's box
        Assert.Equal((Blue, Green), (picture.At(96 - 15, 54 - 15), picture.At(96 + 15, 54 - 15)));
        Assert.Equal(Red, picture.At(185, 100)); // after
    }

    /// <summary>A screen that opens a mask and then throws its end away must not lose all later pictures.</summary>
    [Fact]
    public void AMaskThatNobodyClosedEndsWithItsFrame()
    {
        using var host = new FrameworkHost(192, 108);
        var mask = new Mask();
        var white = TestPictures.Plain(0xFFFFFFFF);
        var frame = 0;
        host.Draw(() =>
        {
            if (frame++ == 0)
            {
                mask.Start();
                mask.Clear();
            }
            Sprite.Disp(white, Everything, Attribute.NORMAL);
        });
        host.Step();
        Assert.Equal(White, host.TakePicture().At(96, 54));
    }

    [Fact]
    public void AFadeRunsEvenlyAndWaitsWhileTheGameIsPaused()
    {
        using var host = new FrameworkHost(192, 108);
        var white = TestPictures.Plain(0xFFFFFFFF);
        host.Draw(() => Sprite.Disp(white, Everything, Attribute.NORMAL));
        Assert.False(Fade.Displaying);
        Fade.Out(.5f);
        for (var i = 1; i <= 14; i++)
        {
            Assert.True(Fade.Check);
            Assert.Equal(255 - i * 17, host.TakePicture().At(96, 54) & 255, 1f);
        }
        Time.Scale = 0;
        host.Step(10);
        Assert.True(Fade.Check);
        Time.Scale = 1;
        Assert.Equal(Black, host.Step().TakePicture().At(96, 54));
        Assert.False(Fade.Check);
        Assert.True(Fade.Displaying);
        Fade.In(.1f, 0xFF0000FF);
        Assert.Equal(0xFF5555, host.TakePicture().At(96, 54));
        host.Step(3);
        Assert.False(Fade.Displaying);
        Assert.Equal(White, host.TakePicture().At(96, 54));
    }

    [Theory]
    [InlineData(234, 108, 21, 0)]
    [InlineData(192, 144, 0, 18)]
    [InlineData(192, 108, 0, 0)]
    public void BarsCoverWhatLiesOutside(int width, int height, int side, int below)
    {
        using var host = new FrameworkHost(width, height);
        var white = TestPictures.Plain(0xFFFFFFFF);
        host.Draw(() => Sprite.Disp(white, 0, 0, 5000, 5000, Attribute.NORMAL));
        var picture = host.TakePicture();
        Assert.Equal(192 * 108, picture.Count(0, 0, width, height, color => color == White));
        Assert.Equal(192 * 108, picture.Count(side, below, width - side, height - below, color => color == White));

        // Pictures stand beside the area in their own size, black behind them.
        Offscreen.SetTexture(TestPictures.Make(100, (_, _) => 0xFFFF0000), TestPictures.Make(100, (_, _) => 0xFF00FF00));
        picture = host.TakePicture();
        Assert.Equal(192 * 108, picture.Count(0, 0, width, height, color => color == White));
        if (side > 0)
            Assert.Equal(
                (Black, Red, Green, Black),
                (picture.At(5, 50), picture.At(15, 50), picture.At(width - 15, 50), picture.At(width - 5, 50)));
        if (below > 0)
            Assert.Equal(
                (Black, Red, Green, Black),
                (picture.At(50, 5), picture.At(50, 12), picture.At(50, height - 12), picture.At(50, height - 5)));
    }
}

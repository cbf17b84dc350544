using Engine;
using Formats;
using Qv;
using QvUtil;
using Attribute = Qv.Attribute;

namespace Game.Tests.Framework;

public class AtlasTests
{
    [Fact]
    public void AnAtlasShowsItsSprites()
    {
        using var host = new FrameworkHost(192, 108);
        var atlas = Atlas.Create(Small());
        Assert.Equal((2, 1, -1), (atlas.Length, atlas.GetTextureNo("right"), atlas.GetTextureNo("none")));
        Assert.Equal((true, false), (atlas.CheckTextureName("left"), atlas.CheckTextureName("none")));
        host.Draw(() =>
        {
            Sprite.Disp(atlas["left"], -400, 0, 200, 200, Attribute.NORMAL);
            Sprite.Disp(atlas[1], 400, 0, 200, 200, Attribute.NORMAL);
        });
        var picture = host.TakePicture();
        // The lower row of the texture is red and green, the upper one blue and white.
        Assert.Equal((0xFF0000, 0x0000FF), (picture.At(47, 45), picture.At(47, 62)));
        Assert.Equal((0x00FF00, 0xFFFFFF), (picture.At(145, 45), picture.At(145, 62)));

        // Whoever deletes an atlas may have drawn it in the same frame.
        atlas.SafeDelete();
        Assert.Equal(0, host.TakePicture().At(47, 45));
        Atlas.Create().Delete();
    }

    [Fact]
    public void AnAtlasIsReadInTheBackground()
    {
        using var host = new FrameworkHost();
        var atlas = Atlas.CreateAsync(Small());
        Assert.False(atlas.Ready);
        host.Until(() => atlas.Ready);
        Assert.Equal(2, atlas.Length);

        // The same names again, over a sprite that was added by hand.
        Assert.Equal(2, atlas.AddTexture(new Atlas.Texture { W = 5 }, "own"));
        Assert.Equal(5, atlas["own"].W);
        atlas.SetDataAsync(Small());
        Assert.False(atlas.Ready);
        host.Until(() => atlas.Ready);
        Assert.Equal((2, false), (atlas.Length, atlas.CheckTextureName("own")));

        // A screen that closes at once deletes its atlas; whoever waits for the load must not wait for ever.
        var early = Atlas.CreateAsync(Small());
        early.Delete();
        host.Until(() => early.Ready);
        Assert.Null(early[0].Tex);
    }

    [Fact]
    public void ADamagedAtlasSaysSo()
    {
        using var host = new FrameworkHost();
        var data = Small();
        var atlas = Atlas.CreateAsync(data[..^20]);
        host.Until(() => atlas.Failed);
        Assert.False(atlas.Ready);
        Assert.NotEmpty(atlas.Error!);
        Assert.ThrowsAny<Exception>(() => atlas.SetData(data[..30]));
        atlas.SetData(data);
        Assert.Equal((true, false), (atlas.Ready, atlas.Failed));

        var missing = Atlas.CreateAsync("Nowhere/Nothing");
        host.Until(() => missing.Failed);
    }

    /// <summary>Cut at every length and with every byte changed: named failures only.</summary>
    [Fact]
    public void NoDamageDoesMoreThanFail()
    {
        using var host = new FrameworkHost();
        var data = Small();
        for (var i = 0; i < data.Length; i++)
        {
            Check(data[..i], false);
            foreach (var change in new byte[] { 1, 0x80, 0xFF })
            {
                var changed = data.ToArray();
                changed[i] ^= change;
                Check(changed, true);
            }
        }

        static void Check(byte[] bytes, bool mayWork)
        {
            try
            {
                Atlas.Create(bytes);
                Assert.True(mayWork);
            }
            catch (Exception error)
                when (error is InvalidDataException or ArgumentException or IndexOutOfRangeException or EndOfStreamException)
            {
                Assert.NotEmpty(error.Message);
            }
        }
    }

    /// <summary>Two by two pixels: red and green below, blue and white above; each sprite is a column.</summary>
    static byte[] Small() => new AtlasFile
    {
        Width = 2,
        Height = 2,
        Pixels = [255, 255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255],
        Sprites = [new("left", 1, 2, 0, 0, 1, 1, 0, 0, .5f, 1), new("right", 1, 2, 0, 0, 1, 1, .5f, 0, 1, 1)],
    }.Write();
}

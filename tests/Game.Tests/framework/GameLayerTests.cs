using Formats;
using Qv;

namespace Game.Tests.Framework;

/// <summary>The layer kinds that screens put in the place of a file's own.</summary>
public sealed class GameLayerTests : IDisposable
{
    readonly FrameworkHost host = new(192, 108);

    public void Dispose() => host.Dispose();

    [Fact]
    public void ALayerIsGreyedOutAndBack()
    {
        var atlas = Atlas.Create();
        atlas.AddTexture(TestPictures.Sprite(TestPictures.Plain(0xFFFF0000)), "red");
        var layer = Ae.Box("layer", AnimationLayerKind.Sprite, "red", 0, 0, 400, 400);
        layer.Blend = (byte)Qv.Attribute.PLUS;
        var player = Ae.Player(Ae.File(10, layer), atlas);
        player.Play(Priority.QV_AE_DISP);
        var grey = new AeLayerMonoEx(player[0]);
        player[0] = grey;
        Assert.Equal(0xFF0000, host.TakePicture().At(96, 54));
        grey.IsMono = true;
        Assert.Equal(0x4C4C4C, host.TakePicture().At(96, 54));
        Assert.True(grey.CheckHit(190, 190));
    }

    [Fact]
    public void AMessageIsTypedOut()
    {
        var text = new AnimationLayer
        {
            Name = "text",
            Kind = AnimationLayerKind.Text,
            Height = 200,
            OutFrame = 10,
            Keys = [new() { Color = 0xFFFFFFFF, XZ = 1, XW = 1 }],
        };
        var player = Ae.Player(Ae.File(10, text));
        var message = new AeLayerMsgTxt(player[0]);
        player[0] = message;
        player.Play(Priority.QV_AE_DISP);
        message.String = "HHHHH";
        var widths = new List<int>();
        for (var i = 0; i < 6; i++) widths.Add(host.TakePicture().Count(0, 0, 192, 108, color => color > 0x800000));
        Assert.Equal(widths.Order(), widths);
        Assert.Equal(5, widths.Distinct().Count());
        Assert.True(message.IsEnd);

        message.String = "Again";
        host.Step(2);
        message.Pause = true;
        host.Step(2);
        Assert.Equal((2, "Ag", "Again"), (message.MsgPos, message.Str, message.String));
        message.CheckEnd = () => true;
        host.Step();
        Assert.Equal((true, "Again", null), (message.IsEnd, message.Str, message.CheckEnd));
        message.MsgTxt = "A";
        message.Pause = false;
        host.Step(2);
        Assert.Equal(("A", true), (message.Str, message.IsEnd));
    }

    [Fact]
    public void ANumberHasAColourOfItsOwn()
    {
        var atlas = Ae.Atlas([.. Enumerable.Range(0, 12).Select(i => "n" + i)]);
        var player = Ae.Player(Ae.File(10, Ae.Box("number", AnimationLayerKind.Number, "n0", 0, 0, 100, 100)), atlas);
        var number = new AeLayerNumberColor(atlas, 0, false, 0) { Number = 123 };
        player[0] = number;
        player.Play(Priority.QV_AE_DISP);
        Assert.Equal(30 * 10, host.TakePicture().Count(91, 0, 192, 108, color => color == 0xFFFFFF));
        number.Color = 0xFF8000FF;
        number.Right = true;
        Assert.Equal(30 * 10, host.TakePicture().Count(0, 0, 101, 108, color => color == 0xFF8000));
    }
}

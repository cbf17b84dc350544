using Engine;
using Formats;
using Qv;

namespace Game.Tests.Framework;

public class RestingScreenTests
{
    /// <summary>
    /// A screen on which nothing happens makes no work for the memory manager: 2,000 layers, texts, a mask and a fade's
    /// quad.
    /// </summary>
    [Fact]
    public void NothingIsAllocated()
    {
        using var host = new FrameworkHost(96, 54);
        var atlas = Ae.Atlas("dot");
        var layers = Enumerable.Range(0, 2000)
            .Select(i => Ae.Box("layer" + i, AnimationLayerKind.Sprite, "dot", i - 1000, i % 500, 40, 40));
        var player = Ae.Player(Ae.File(100, [.. layers]), atlas);
        player.Play(Priority.QV_AE_DISP);
        var style = new Text.Environment(32, 1, 0, 0, 3f);
        var mask = new Mask();
        host.Draw(() =>
        {
            mask.Start();
            mask.Clear();
            mask.Disp(atlas[0], 0, 0, 500, 500, false);
            Text.Disp("#FF0000純米#r大吟醸", 0, 0, style, 1.5f, 1.5f, 100);
            mask.End();
            Fig.Line.Disp(0, 0, 100, 100, ColorEx.White);
        });
        for (var i = 0; i < 3; i++) host.TakePicture();
        host.Step(200);

        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) host.TakePicture();
        // The returned pictures themselves, and next to nothing beside them.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10 * (96 * 54 * 4 + 500));
        Assert.True(player.Active);
    }
}

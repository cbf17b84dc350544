using Formats;
using Qv;

namespace Game.Tests.Framework;

public sealed class AeParticleTests : IDisposable
{
    readonly FrameworkHost host = new();

    public AeParticleTests()
    {
        Engine.Rng.Seed(7);
        host.Step();
    }

    public void Dispose() => host.Dispose();

    // Living particles after each of some frames.
    static string Living(AnimationLayerKind kind, float every, float aging, int ring, int ticks)
    {
        var layer = Ae.Box("L", kind, "", 0, 0, 0, 0);
        (layer.RingSize, layer.FadeRate) = (ring, .1f);
        layer.Keys = [new() { Color = 0xFFFFFFFF, XX = every, XY = aging }];
        var player = Ae.Player(Ae.File(999, layer));
        player.Play();
        return string.Join(" ", Enumerable.Range(0, ticks).Select(_ => ((DrawParticleBase)Ae.Queued(player.Disp)[0]).Living));
    }

    [Theory]
    [InlineData(.5f, .25f, 64, "0 2 4 6 8 10 10")] // each is seen in five updates
    [InlineData(3, .001f, 64, "0 1 1 1 2 2 2")]
    [InlineData(0, .25f, 64, "0 0 0 0 0 0 0")]
    [InlineData(.5f, .001f, 8, "0 2 4 6 0 2 4")] // a full ring forgets
    [InlineData(.5f, .001f, 7, "0 2 4 6 0 2 4")] // 7 becomes 8
    [InlineData(1e-30f, .25f, 4, "0 0 0 0 0 0 0")] // ends at all
    public void ParticlesComeAndGoInTheirTime(float every, float aging, int ring, string living)
    {
        Assert.Equal(living, Living(AnimationLayerKind.Particle, every, aging, ring, 7));
        Assert.Equal(living, Living(AnimationLayerKind.Particle3d, every, aging, ring, 7));
    }

    [Fact]
    public void AMovingEmitterLeavesAnEvenTrail()
    {
        var layer = Ae.Box("L", AnimationLayerKind.Particle, "", 0, 0, 0, 0);
        layer.RingSize = 64;
        layer.Keys = [new() { Color = 0xFFFFFFFF, Color2 = 0xFFFFFFFF, XX = .25f, XY = .01f, XZ = -900, WX = 5 }, new() { Frame = 3, Color = 0xFFFFFFFF, Color2 = 0xFFFFFFFF, XX = .25f, XY = .01f, XZ = 900, WX = 5 }];
        AePlayer.SetParticleTexture(0, TestPictures.Plain(0xFFFFFFFF));
        var player = Ae.Player(Ae.File(99, layer));
        player.Play(Priority.QV_AE_DISP);
        host.Step(4);
        var picture = host.TakePicture();
        Assert.Equal([0xFFFFFF, 0, 0xFFFFFF, 0, 0xFFFFFF, 0, 0xFFFFFF], new[] { 60, 285, 510, 735, 960, 1185, 1410 }.Select(x => picture.At(x, 540)));
    }
}

/*
 * Checks how particle layers bear, age, move and colour their particles. Living runs a player by
 * hand and reads the count of living particles after each tick. The picture tests give Play a
 * priority instead, so that host.Step runs the player, and then look at pixels. A fixed seed makes
 * the random parts repeatable.
 */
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
        layer.RingSize = ring;
        layer.FadeRate = .1f;
        // In a particle key XX is the number of ticks from one birth to the next and XY the age
        // gained in each tick, where 1 is a whole life.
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
        // Keys hold until the next one, so the emitter jumps from -900 to 900 in one tick. Its
        // four births are spread over the way, 450 apart: -900, -450, 0 and 450, which are 60,
        // 510, 960 and 1410 in the picture. The dark points lie half way between.
        layer.Keys =
        [
            new() { Color = 0xFFFFFFFF, Color2 = 0xFFFFFFFF, XX = .25f, XY = .01f, XZ = -900, WX = 5 },
            new() { Frame = 3, Color = 0xFFFFFFFF, Color2 = 0xFFFFFFFF, XX = .25f, XY = .01f, XZ = 900, WX = 5 },
        ];
        AePlayer.SetParticleTexture(0, TestPictures.Plain(0xFFFFFFFF));
        var player = Ae.Player(Ae.File(99, layer));
        player.Play(Priority.QV_AE_DISP);
        host.Step(4);
        var picture = host.TakePicture();
        Assert.Equal(
            [0xFFFFFF, 0, 0xFFFFFF, 0, 0xFFFFFF, 0, 0xFFFFFF],
            new[] { 60, 285, 510, 735, 960, 1185, 1410 }.Select(x => picture.At(x, 540)));
    }

    /// <summary>One particle, half way through its life: from red to blue, from 10 to 50 in half size, fading steadily.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(4, -180)]
    public void AParticleFallsGrowsChangesColourAndFades(float pull, int fallen)
    {
        var picture = HalfALife(speed: 0, pull);
        // The speed grows by 4 in each of ten updates, after the move: 4 * (0 + 1 + ... + 9) =
        // 180.
        var y = 540 + fallen;
        var colour = picture.At(960, y);
        // Half way from red to blue leaves 127 of each, and half faded that is about 64. The mask
        // of the next check includes green, which must be 0.
        Assert.InRange(colour >> 16, 62, 66);
        Assert.InRange(colour & 0xFFFF, 62, 66);
        // Half the size is 10 + 40 / 2 = 30, so the square is 60 wide and ends between 28 and 32
        // from its middle.
        Assert.Equal(60 * 60, picture.Count(0, 0, 1920, 1080, pixel => pixel != 0));
        Assert.Equal((colour, 0), (picture.At(960, y + 28), picture.At(960, y + 32)));
    }

    [Fact]
    public void AParticleFliesOffAtItsSpeed()
    {
        var picture = HalfALife(speed: 40, pull: 0);
        Assert.Equal(0, picture.At(960, 540));
        // Ten updates at 40 carry it 400 away, and 30 more is its half size: the range holds it in
        // whichever direction it flew. Its edges may fall between pixels, hence 59 to 61.
        Assert.InRange(picture.Count(960 - 430, 540 - 430, 960 + 430, 540 + 430, pixel => pixel != 0), 59 * 59, 61 * 61);
    }

    TestHost.Picture HalfALife(float speed, float pull)
    {
        var layer = Ae.Box("L", AnimationLayerKind.Particle, "", 0, 0, 0, 0);
        layer.RingSize = 4;
        layer.Fade = 2;
        // With 999 ticks between births there is a single particle in the picture.
        layer.Keys = [new() { Color = 0xFF0000FF, Color2 = 0x0000FFFF, XX = 999, XY = .05f, YZ = speed, YW = pull, WX = 10, WY = 40 }];
        AePlayer.SetParticleTexture(0, TestPictures.Plain(0xFFFFFFFF));
        Ae.Player(Ae.File(99, layer)).Play(Priority.QV_AE_DISP);
        // It is born in the second step.
        host.Step(11);
        return host.TakePicture();
    }
}

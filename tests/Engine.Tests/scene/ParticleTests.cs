namespace Engine.Tests.Scene;

/// <summary>When an emitter sends, when it has ended, and which clock it follows.</summary>
public sealed class ParticleTests : IDisposable
{
    readonly Particles particles;

    public ParticleTests()
    {
        SceneLoop.Reset();
        Time.Delta = .25f;
        Time.UnscaledDelta = .5f;
        particles = new SceneObject().Add<Particles>();
        particles.Settings = new(new() { Burst = 3, Rate = 8, Duration = .5f, Life = new(.6f) });
    }

    public void Dispose() => SceneLoop.Reset();

    int[] Counts(int frames) => [.. Enumerable.Range(0, frames).Select(_ =>
    {
        SceneLoop.Animate();
        return particles.Count;
    })];

    [Fact]
    public void ItEndsWithItsLastParticle()
    {
        Assert.Equal([5, 7, 7, 2], Counts(4));
        Assert.True(particles.Playing);
        Assert.Equal([0], Counts(1));
        Assert.False(particles.Playing);
        particles.Play();
        Assert.Equal([5], Counts(1));
    }

    [Fact]
    public void ADelayedEmitterPlaysWhileItWaits()
    {
        particles.Settings.Emitter.Delay = .6f;
        Assert.Equal([0, 0], Counts(2));
        Assert.True(particles.Playing);
        Assert.Equal([5, 7], Counts(2));
    }

    [Fact]
    public void ALoopSendsUntilItIsStopped()
    {
        particles.Loop = true;
        Assert.Equal([5, 7, 12, 9], Counts(4));
        particles.Stop();
        Assert.Equal([7, 2, 0], Counts(3));
        Assert.False(particles.Playing);
    }

    [Fact]
    public void APausedGameHoldsScaledParticlesOnly()
    {
        Time.Delta = 0;
        Assert.Equal([0, 0], Counts(2));
        particles.Unscaled = true;
        Assert.Equal([7], Counts(1));
    }

    [Fact]
    public void SwitchingTheObjectOnBeginsAnew()
    {
        Counts(5);
        particles.Object.Active = false;
        Assert.Equal([0], Counts(1));
        particles.Object.Active = true;
        Assert.Equal([5], Counts(1));
    }
}

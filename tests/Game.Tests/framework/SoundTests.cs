using Qv;
using TestHost;

namespace Game.Tests.Framework;

public sealed class SoundTests : IDisposable
{
    readonly FrameworkHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void AnImportantEffectTakesTheChannelOfTheLeastImportant()
    {
        // Higher numbers are less important.
        var players = Array.ConvertAll(
            new[] { 10, 50, 90, 20, 90, 30, 40, 60 }, priority => Se.Play(null!, priority, 1, false));
        Assert.Equal(8, players.Distinct().Count());
        Assert.Null(Se.Play(null!, 91, 1, false));
        Assert.Equal(players[4], Se.Play(null!, 90, 1, false));
        Assert.Equal(players[4], Se.Play(null!, 5, 1, false));
        Assert.Equal(players[2], Se.Play(null!, 5, 1, false));
        Se.Stop();
        Assert.Equal(players[0], Se.Play(null!, 255, 1, false));
    }

    [Fact]
    public void AStoppedVoiceFadesAway()
    {
        var clip = new Engine.Clip("tone", OggWriter.Write(new short[48000 * 3], 1));
        host.Until(() => clip.Ready);
        Qv.Sound.Volume = .5f;
        var player = Voice.Play(clip, .8f, 3);
        var source = host.Root.GetInChildren<Engine.Source>()!.Object.Components.OfType<Engine.Source>()
            .Single(source => source.Clip == clip);
        Assert.Equal(.4f, source.Volume);
        player.Stop(.5f);
        host.Step(5);
        Assert.Equal(.4f * 2 / 3, source.Volume, 1e-4f);
        player.Pause = true;
        host.Step(60);
        Assert.Equal((true, false), (player.Active, player.Playing));
        player.Pause = false;
        host.Step(11);
        Assert.Equal((false, false, false), (player.Active, player.Playing, source.Playing));

        // To its own end.
        player = Bgm.Play(clip, false);
        host.Step(80);
        Assert.True(player.Playing);
        host.Step(12);
        Assert.Equal((false, false), (player.Active, player.Playing));
        Qv.Sound.Volume = 1;
    }
}

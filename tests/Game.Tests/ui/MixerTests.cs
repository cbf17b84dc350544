using Engine;
using Sound;

namespace Game.Tests.Ui;

/// <summary>The game's own sound with the built content, on the stepped time of a silent device.</summary>
public sealed class MixerTests : IDisposable
{
    const Id.PkgSe Long = Id.PkgSe.JINGLE003_tav_jingle_win, Short = Id.PkgSe.SE002_sys_decide;

    readonly UiHost host = new();

    public void Dispose()
    {
        Bgm.Volume = 1;
        Se.Volume = 1;
        Voice.Volume = 1;
        Sound.System.Volume = 1;
        host.Dispose();
    }

    /// <summary>The music's first, then those of the effects.</summary>
    static Source[] Sources => [.. Sound.System.Instance!.Object.Components.OfType<Source>()];

    [Fact]
    public void TheNinthEffectTakesThePlaceOfTheLeastImportant()
    {
        var players = Enumerable.Range(0, 8).Select(_ => Se.Play(Long, loop: true)).ToArray();
        host.Step(3);
        Assert.Equal((8, 8), (players.Distinct().Count(), Sources.Count(source => source.Playing)));
        Assert.Null(Se.Play(Short, pri: 200));
        Assert.Same(players[7], Se.Play(Short));
        host.Step();
        Assert.Equal(
            (8, true, true), (Sources.Count(source => source.Playing), players[7]!.Playing, Se.CheckPlaying(Short)));
        // One that counts more takes the last of the equal ones; the others go on.
        Se.Queue(players[2], Short, pri: 250);
        players[2]!.Stop();
        Se.Play(2, Long, loop: true, pri: 200);
        host.Step();
        Assert.Same(players[2], Se.Play(Long, pri: 0));
        host.Until(() => !Se.CheckPlaying(Short), 200);
        Assert.Equal((-1, false), (players[7]!.Id, players[7]!.Active));
        Se.Stop(0);
        Assert.False(Se.Playing);
    }

    /// <summary>Whole pieces of music take their time to load and to decode.</summary>
    void Heard(Sound.Player music) => host.Until(() => music.Playing, 6000);

    [Fact]
    public void NewMusicBeginsWhenTheOldOneHasFaded()
    {
        var music = SoundUtil.BgmPlay(SoundUtil.GetHomeBgm());
        Heard(music!);
        host.Step(5);
        var source = Sources[0];
        var clip = Sources[0].Clip;
        var time = music!.Time;
        Assert.Equal((.5f, true), (source.Volume, time > 0));
        Assert.Same(music, SoundUtil.BgmPlay(SoundUtil.GetHomeBgm()));
        host.Step();
        Assert.True(music.Time > time); // it goes on

        Bgm.Play(Id.Bgm.tav_bgm_title, fade: .5f);
        host.Step(7);
        Assert.Equal((clip, .5f * (1 - 7 / 15f)), (source.Clip, source.Volume));
        host.Until(() => source.Clip != clip && source.Playing, 6000);
        Assert.Equal((1f, true), (source.Volume, Bgm.CheckPlaying(Id.Bgm.tav_bgm_title)));

        // What fades away is no music any more, and asked for again it comes again.
        Bgm.Stop();
        Assert.False(Bgm.CheckPlaying(Id.Bgm.tav_bgm_title));
        SoundUtil.BgmPlay(Id.Bgm.tav_bgm_title);
        host.Step(20);
        Heard(music);
        Assert.Equal(.5f, source.Volume);

        // The first of two quick changes is never heard.
        Bgm.Play(SoundUtil.GetHomeBgm(), fade: 0);
        Bgm.Play(Id.PkgBgm.tav_bgm_title, fade: 0);
        Heard(music);
        Assert.Equal(((int)Id.PkgBgm.tav_bgm_title, false), (music.Id, Bgm.CheckPlaying((Id.Bgm)(int)Id.PkgBgm.tav_bgm_title)));
    }

    [Fact]
    public void VolumesActWhileASoundPlays()
    {
        var player = Se.Play(Long, .5f, loop: true);
        host.Step();
        var source = Sources[1];
        Assert.Equal(.5f, source.Volume);
        Se.Volume = .5f;
        host.Step();
        Assert.Equal(.25f, source.Volume);
        Sound.System.Volume = .5f;
        Bgm.Volume = 0;
        host.Step();
        Assert.Equal(.125f, source.Volume);
        player!.Fade(0, 1, 1);
        host.Step(15);
        Assert.Equal(.125f, source.Volume, 1e-3f);
    }

    [Fact]
    public void APlayerTakesItsSoundsInTurn()
    {
        var player = Se.Play(Short, wait: .2f);
        Se.Queue(player, Long, .3f);
        host.Step(5);
        Assert.Equal((true, false), (player!.Active, player.Playing));
        host.Step(3);
        Assert.True(player.Playing);
        host.Until(() => player.Volume == .3f, 100);
        player.Pause = true;
        host.Step(300);
        Assert.Equal((true, false, (int)Long), (player.Active, player.Playing, player.Id));
        player.Pause = false;
        host.Step();
        Assert.True(player.Playing);
        player.Pause = true;
        player.Stop(.5f);
        Assert.False(player.Active);
    }

    /// <summary>A stop that found nothing to fade is over when the next sound begins.</summary>
    [Fact]
    public void AnOldStopDoesNotEndTheNextSound()
    {
        var player = Se.Play(Long, wait: 1);
        host.Step();
        player!.Stop(.5f);
        Se.Queue(player, Long, loop: true);
        host.Step(2);
        player.Fade(1, .5f, .1f);
        host.Step(10);
        Assert.Equal((true, .5f), (player.Playing, player.Volume));
    }

    [Fact]
    public void DownloadedEffectsPlayWithAndWithoutTheirBank()
    {
        var player = Se.Play(Id.Se.SE021_sys_build_loop, loop: true);
        host.Until(() => player!.Playing);
        Se.LoadAssetBundle();
        Assert.True(Se.Loading);
        host.Until(() => !Se.Loading, 3000);
        Assert.Same(player, Se.Play(0, Id.Se.SE021_sys_build_loop));
        host.Step();
        Assert.True(player!.Playing);
        Assert.Null(Se.Play((Id.Se)30_000)); // no such effect: nothing is cut off for it
        Se.UnloadAssetBundle();
        Se.LoadAssetBundle();
        Se.UnloadAssetBundle();
        Assert.False(Se.Loading);
    }

    [Fact]
    public void CharactersSpeakTheirLines()
    {
        const int chara = 1001;
        var lines = MasterData.Voice.GetVoiceList(chara)[(int)Id.VOICE_TYPE.HOME];
        Assert.Contains(SoundUtil.VoicePlay(chara, Id.VOICE_TYPE.HOME), lines.Select(line => line.text));
        var text = SoundUtil.VoicePlay(chara, Id.VOICE_TYPE.HOME, out var player);
        host.Until(() => Voice.GetPlayer(0)!.Playing && player!.Playing);
        Assert.Equal(lines.First(line => line.text == text).pri, player!.Priority);
        Assert.Equal("", SoundUtil.VoicePlay(chara, (Id.VOICE_TYPE)999, out player));
        Assert.Null(player);
    }

    [Fact]
    public void AFadeWithoutTimeDoesNotSaveASoundThatIsStopping()
    {
        var player = Se.Play(Long, loop: true);
        host.Step(3);
        player!.Stop(1);
        player.Fade(1, 1, 0);
        host.Step(40);
        Assert.False(player.Playing);
    }
}

namespace Sound;

/// <summary>Music: one piece at a time. A new one begins when the old one has faded out.</summary>
public static class Bgm
{
    internal static readonly Channel Channel = new(Qvam.Group.Bgm);

    public static float Volume { get => Channel.Volume; set => Channel.Volume = value; }

    public static bool Playing => Channel.Playing;

    public static Player? GetPlayer() => Channel[0];

    public static Player? Play(Id.Bgm id, float vol = 1, bool loop = true, float wait = 0, float fade = .5f) =>
        Play(Qvam.Group.Bgm, (int)id, vol, loop, wait, fade);

    public static Player? Play(Id.PkgBgm id, float vol = 1, bool loop = true, float wait = 0, float fade = .5f) =>
        Play(Qvam.Group.PkgBgm, (int)id, vol, loop, wait, fade);

    public static Player? Play(string name, float vol = 1, bool loop = true, float wait = 0, float fade = .5f) =>
        Play((Id.Bgm)Qvam.Loader.GetBgmId(name), vol, loop, wait, fade);

    public static void Stop(float fade = .5f) => Channel.Stop(fade);

    /// <summary>This piece plays or is about to; one that fades away counts no more.</summary>
    public static bool CheckPlaying(Id.Bgm id) => Channel.Check(Qvam.Group.Bgm, (int)id) && GetPlayer() is { Ending: false };

    static Player? Play(int group, int id, float vol, bool loop, float wait, float fade)
    {
        Stop(fade);
        var player = GetPlayer();
        player?.PlayStream(group, id, vol, loop, wait, 0);
        return player;
    }
}

namespace Sound;

/// <summary>Spoken lines of the characters.</summary>
public static class Voice
{
    internal static readonly Channel Channel = new(Qvam.Group.Voice);

    public static float Volume { get => Channel.Volume; set => Channel.Volume = value; }

    public static bool Playing => Channel.Playing;

    public static Player? GetPlayer(int track) => Channel[track];

    /// <summary>Null when all players are busy with something more important.</summary>
    public static Player? Play(Id.Voice id, float vol = 1, bool loop = false, float wait = 0, int pri = 64) =>
        Queue(Channel.Choose(pri), id, vol, loop, wait, pri);

    public static Player? Play(string name, float vol = 1, bool loop = true, float wait = 0, int pri = 64) =>
        Play(Find(name), vol, loop, wait, pri);

    /// <summary>On the player of that number, whatever it plays.</summary>
    public static Player? Play(int track, Id.Voice id, float vol = 1, bool loop = false, float wait = 0, int pri = 64) =>
        Queue(Channel.Take(track), id, vol, loop, wait, pri);

    public static Player? Play(int track, string name, float vol = 1, bool loop = true, float wait = 0, int pri = 64) =>
        Play(track, Find(name), vol, loop, wait, pri);

    /// <summary>After what the player has to play already.</summary>
    public static Player? Queue(
        Player? player, Id.Voice id, float vol = 1, bool loop = false, float wait = 0, int pri = 64)
    {
        player?.PlayStream(Qvam.Group.Voice, (int)id, vol, loop, wait, pri);
        return player;
    }

    public static void Stop(float time = .5f) => Channel.Stop(time);

    public static bool CheckPlaying(Id.Voice id) => Channel.Check(Qvam.Group.Voice, (int)id);

    static Id.Voice Find(string name) => (Id.Voice)Qvam.Loader.GetVoiceId(name);
}

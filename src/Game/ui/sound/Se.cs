using System.Collections;

namespace Sound;

/// <summary>
/// Effects. Those that come with the game are always loaded; the others are loaded one by one until their bank is
/// there.
/// </summary>
public static class Se
{
    internal static readonly Channel Channel = new(Qvam.Group.Se);

    /// <summary>By number; null where there is no such effect.</summary>
    static Dictionary<int, Qvam.AudioClip>? clips_;
    static Engine.Clip?[]? clips_pkg_;
    static Engine.Routine? load_;

    public static float Volume { get => Channel.Volume; set => Channel.Volume = value; }

    public static bool Playing => Channel.Playing;

    /// <summary>The bank is on its way.</summary>
    public static bool Loading => load_ is { Done: false };

    public static Player? GetPlayer(int track) => Channel[track];

    /// <summary>Null when all players are busy with something more important.</summary>
    public static Player? Play(Id.PkgSe id, float vol = 1, bool loop = false, float wait = 0, int pri = 128) =>
        Clip(id) is { } clip ? Give(Channel.Choose(pri), clip, Qvam.Group.PkgSe, (int)id, vol, loop, wait, pri) : null;

    public static Player? Play(Id.Se id, float vol = 1, bool loop = false, float wait = 0, int pri = 128) =>
        Known(id) ? Queue(Channel.Choose(pri), id, vol, loop, wait, pri) : null;

    public static Player? Play(string name, float vol = 1, bool loop = true, float wait = 0, int pri = 128) =>
        Play(Find(name), vol, loop, wait, pri);

    /// <summary>On the player of that number, whatever it plays.</summary>
    public static Player? Play(
        int track, Id.PkgSe id, float vol = 1, bool loop = false, float wait = 0, int pri = 128) =>
        Queue(Channel.Take(track), id, vol, loop, wait, pri);

    public static Player? Play(int track, Id.Se id, float vol = 1, bool loop = false, float wait = 0, int pri = 128) =>
        Queue(Channel.Take(track), id, vol, loop, wait, pri);

    public static Player? Play(int track, string name, float vol = 1, bool loop = true, float wait = 0, int pri = 128) =>
        Play(track, Find(name), vol, loop, wait, pri);

    /// <summary>After what the player has to play already.</summary>
    public static Player? Queue(
        Player? player, Id.PkgSe id, float vol = 1, bool loop = false, float wait = 0, int pri = 128) =>
        Give(player, Clip(id), Qvam.Group.PkgSe, (int)id, vol, loop, wait, pri);

    public static Player? Queue(Player? player, Id.Se id, float vol = 1, bool loop = false, float wait = 0, int pri = 128)
    {
        if (clips_ != null) return Give(player, Clip(id), Qvam.Group.Se, (int)id, vol, loop, wait, pri);
        player?.PlayStream(Qvam.Group.Se, (int)id, vol, loop, wait, pri);
        return player;
    }

    public static void Stop(float time = .5f) => Channel.Stop(time);

    public static bool CheckPlaying(Id.Se id) => Channel.Check(Qvam.Group.Se, (int)id);

    /// <summary>It was asked for in this frame.</summary>
    public static bool CheckBeginning(Id.Se id) => Channel.CheckBeginning(Qvam.Group.Se, (int)id);

    public static bool CheckPlaying(Id.PkgSe id) => Channel.Check(Qvam.Group.PkgSe, (int)id);

    /// <summary>Loads all downloaded effects, so that they play without a delay.</summary>
    public static void LoadAssetBundle()
    {
        if (clips_ != null || System.Instance == null) return;
        clips_ = Qvam.Loader.GetSeItems()
            .ToDictionary(static item => item.id, static item => Qvam.Loader.LoadAsync((Id.Se)item.id));
        load_ = System.Instance.StartRoutine(WaitFor([.. clips_.Values]));
    }

    public static void UnloadAssetBundle()
    {
        if (load_ != null) System.Instance?.StopRoutine(load_);
        foreach (var (_, clip) in clips_ ?? []) clip.Release();
        clips_ = null;
        load_ = null;
    }

    /// <summary>Loads the effects that come with the game.</summary>
    internal static IEnumerator Start()
    {
        if (clips_pkg_ != null) yield break;
        var loads = Enumerable.Range(0, Qvam.Loader.GetPkgSeCount())
            .Select(id => Qvam.Loader.LoadAsync((Id.PkgSe)id))
            .ToArray();
        for (var wait = WaitFor(loads); wait.MoveNext();) yield return wait.Current;
        clips_pkg_ = Array.ConvertAll(loads, static one => one.Asset);
    }

    static IEnumerator WaitFor(Qvam.AudioClip[] loads)
    {
        foreach (var one in loads)
            if (one is { Loading: true }) yield return one;
    }

    static Player? Give(Player? player, Engine.Clip? clip, int group, int id, float vol, bool loop, float wait, int pri)
    {
        player?.PlaySe(clip, group, id, vol, loop, wait, pri);
        return player;
    }

    static Id.Se Find(string name) => (Id.Se)Qvam.Loader.GetSeId(name);

    /// <summary>Null before the packaged effects are loaded.</summary>
    static Engine.Clip? Clip(Id.PkgSe id) => At(clips_pkg_, (int)id);

    /// <summary>From the bank; null while it is on its way.</summary>
    static Engine.Clip? Clip(Id.Se id) => clips_?.GetValueOrDefault((int)id)?.Asset;

    /// <summary>Nothing is cut off for an effect that can't be heard.</summary>
    static bool Known(Id.Se id) => clips_ == null ? id >= 0 : Clip(id) != null;

    static T? At<T>(T?[]? all, int index) where T : class =>
        all != null && index >= 0 && index < all.Length ? all[index] : null;
}

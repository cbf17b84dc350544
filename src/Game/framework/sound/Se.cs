namespace Qv;

/// <summary>
/// The framework's effect channels; the more important sound takes the place of a less important one.
/// </summary>
public static class Se
{
    public static float Volume = 1;

    static readonly Sound.Player[] list_ = new Sound.Player[Define.SOUND_SE_MAX];

    internal static void Init(Engine.SceneObject holder)
    {
        foreach (ref var player in list_.AsSpan()) player = new(holder);
    }

    internal static void Update()
    {
        foreach (var player in list_)
            if (player.Active) player.Update(Volume);
    }

    /// <summary>
    /// Null when all channels play something more important. A higher priority number means less important.
    /// </summary>
    public static Sound.Player? Play(Engine.Clip clip, int priority, float volume, bool loop)
    {
        var player = Choose(priority);
        player?.Play(clip, volume, Volume, loop, priority);
        return player;
    }

    public static void Stop()
    {
        foreach (var player in list_) player.Stop();
    }

    static Sound.Player? Choose(int priority)
    {
        var least = list_[0];
        foreach (var player in list_)
        {
            if (!player.Active) return player;
            if (player.Priority >= least.Priority) least = player;
        }
        return least.Priority >= priority ? least : null;
    }
}

/*
 * Gives each voice number a player of its own, all made by Init before Play or Update may run.
 * Play replaces whatever its channel is playing; a number outside 0 to 7 throws.
 */
namespace Qv;

/// <summary>The framework's voice channels, chosen by number.</summary>
public static class Voice
{
    public static float Volume = 1;

    static readonly Sound.Player[] player_ = new Sound.Player[Define.MAX_VOICE_CHANNEL];

    internal static void Init(Engine.SceneObject holder)
    {
        foreach (ref var player in player_.AsSpan()) player = new(holder);
    }

    internal static void Update()
    {
        foreach (var player in player_)
            if (player.Active) player.Update(Volume);
    }

    public static Sound.Player Play(Engine.Clip clip, float volume, int channel)
    {
        player_[channel].Play(clip, volume, Volume, false, 255);
        return player_[channel];
    }
}

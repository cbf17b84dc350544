/*
 * Keeps music on one player, which Init must create before Play or Update runs, so a new clip cuts
 * off the previous one.
 */
namespace Qv;

/// <summary>The framework's music channel.</summary>
public static class Bgm
{
    public static float Volume = 1;

    static Sound.Player player_;

    internal static void Init(Engine.SceneObject holder) => player_ = new(holder);

    internal static void Update()
    {
        if (player_.Active) player_.Update(Volume);
    }

    public static Sound.Player Play(Engine.Clip clip, bool loop)
    {
        player_.Play(clip, 1, Volume, loop, 255);
        return player_;
    }
}

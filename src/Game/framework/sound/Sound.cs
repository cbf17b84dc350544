namespace Qv;

/// <summary>
/// The framework's own sound: one music, eight effects, eight voices. The game plays through its own system and leaves
/// this one silent.
/// </summary>
public static partial class Sound
{
    /// <summary>Multiplies everything.</summary>
    public static float Volume = 1;

    internal static void Init()
    {
        var holder = new Engine.SceneObject("Sound", Sys.Object);
        Bgm.Init(holder);
        Se.Init(holder);
        Voice.Init(holder);
    }

    internal static void Update()
    {
        Bgm.Update();
        Se.Update();
        Voice.Update();
    }
}

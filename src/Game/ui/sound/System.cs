using System.Collections;
using Engine;

namespace Sound;

/// <summary>
/// Root of the game's mixer: one music player and several for effects and voices. How loud something is: its own volume
/// times its channel's times that of the whole.
/// </summary>
public sealed class System : Component
{
    static float volume_ = 1;

    public static System? Instance { get; private set; }

    /// <summary>The packaged effects are loaded and the players run.</summary>
    public static bool Active { get; private set; }

    /// <summary>Of everything.</summary>
    public static float Volume
    {
        get => volume_;
        set
        {
            volume_ = value;
            Bgm.Channel.SetVolume();
            Se.Channel.SetVolume();
            Voice.Channel.SetVolume();
        }
    }

    /// <summary>Once, at the start of the game.</summary>
    public static void Create(int se_track_count, int voice_track_count)
    {
        if (Instance != null) return;
        var root = new SceneObject("Sound");
        root.KeepOverScenes();
        Instance = root.Add<System>();
        Bgm.Channel.Init(root, 1);
        Se.Channel.Init(root, se_track_count);
        Voice.Channel.Init(root, voice_track_count);
    }

    public static void Delete()
    {
        if (Instance is { Destroyed: false }) Instance.Object.Destroy();
        Instance = null;
    }

    protected override void OnStart() => StartRoutine(Begin());

    /// <summary>Last in the frame: whatever was asked for in it begins at once.</summary>
    protected override void OnLateUpdate()
    {
        if (!Active) return;
        Bgm.Channel.Update();
        Se.Channel.Update();
        Voice.Channel.Update();
    }

    protected override void OnDestroy()
    {
        // A new one may stand already.
        if (Instance == this) Instance = null;
        if (Instance != null) return;
        Active = false;
        Se.UnloadAssetBundle();
        Bgm.Channel.Clear();
        Se.Channel.Clear();
        Voice.Channel.Clear();
    }

    static IEnumerator Begin()
    {
        for (var start = Se.Start(); start.MoveNext();) yield return start.Current;
        Active = true;
    }
}

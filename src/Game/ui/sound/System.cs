namespace Sound;

/// <summary>Root of the mixer: one music channel, several effects and voices.</summary>
public static class System
{
    /// <summary>The packaged effects are loaded and the players run.</summary>
    public static bool Active { get; private set; }

    /// <summary>Master volume.</summary>
    public static float Volume { get; set; } = 1;

    public static void Create(int se_track_count, int voice_track_count) { }

    public static void Delete() => Active = false;
}

/// <summary>One voice of the mixer with its queue.</summary>
public class Player
{
    public bool Active { get; private set; }
    public int Id { get; private set; } = -1;

    public void Stop() { }

    public void Stop(float time) { }
}

/// <summary>Music.</summary>
public static class Bgm
{
    public static float Volume { get; set; } = 1;

    public static bool Playing => false;

    public static Player Play(global::Id.Bgm id, float vol = 1, bool loop = true, float wait = 0, float fade = .5f) => null;

    public static Player Play(global::Id.PkgBgm id, float vol = 1, bool loop = true, float wait = 0, float fade = .5f) => null;

    public static void Stop(float fade = .5f) { }

    public static bool CheckPlaying(global::Id.Bgm id) => false;
}

/// <summary>Effects.</summary>
public static class Se
{
    public static float Volume { get; set; } = 1;

    public static bool Loading => false;

    public static Player Play(global::Id.PkgSe id, float vol = 1, bool loop = false, float wait = 0, int pri = 128) => null;

    public static Player Play(global::Id.Se id, float vol = 1, bool loop = false, float wait = 0, int pri = 128) => null;

    public static void Stop(float time = .5f) { }

    public static void LoadAssetBundle() { }

    public static void UnloadAssetBundle() { }
}

/// <summary>Voices.</summary>
public static class Voice
{
    public static float Volume { get; set; } = 1;

    public static bool Playing => false;

    public static Player Play(global::Id.Voice id, float vol = 1, bool loop = false, float wait = 0, int pri = 64) => null;

    public static void Stop(float time = .5f) { }
}

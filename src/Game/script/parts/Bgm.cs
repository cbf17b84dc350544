namespace EventScript;

/// <summary>The music of a scene. It plays on when the script ends.</summary>
public static class Bgm
{
    public static void Play(Id.Bgm id) => Sound.Bgm.Play(id);

    public static void Stop(float time) => Sound.Bgm.Stop(time);

    public static void End() => Stop(Qv.Define.FADE_TIME);

    public static void Destroy() { }
}

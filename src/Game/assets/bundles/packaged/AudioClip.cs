namespace Qvam.Resource;

public sealed class AudioClip : Qvam.AudioClip
{
    public static AudioClip Create(string path)
    {
        var request = new AudioClip();
        request.Fetch(path);
        return request;
    }

    public static Engine.Clip? Load(string path) => Engine.Resources.Load<Engine.Clip>(path);
}

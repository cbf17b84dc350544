namespace Qvam.Resource;

public sealed class Texture2D : Qvam.Texture2D
{
    public static Texture2D Create(string path)
    {
        var request = new Texture2D();
        request.Fetch(path);
        return request;
    }

    public static Engine.Texture? Load(string path) => Engine.Resources.Load<Engine.Texture>(path);
}

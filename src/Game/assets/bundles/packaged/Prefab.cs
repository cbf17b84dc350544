namespace Qvam.Resource;

public sealed class Prefab : Qvam.Prefab
{
    public static Prefab Create(string path)
    {
        var request = new Prefab();
        request.Fetch(path);
        return request;
    }

    public static Engine.Template? Load(string path) => Engine.Resources.Load<Engine.Template>(path);
}

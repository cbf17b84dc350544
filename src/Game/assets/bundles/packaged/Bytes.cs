namespace Qvam.Resource;

public sealed class Bytes : Qvam.Bytes
{
    public static Bytes Create(string path)
    {
        var request = new Bytes();
        request.Fetch(path);
        return request;
    }

    public static byte[]? Load(string path) => Engine.Resources.Load<byte[]>(path);
}

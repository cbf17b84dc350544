namespace Qvam.Resource;

public sealed class Text : Qvam.Text
{
    public static Text Create(string path)
    {
        var request = new Text();
        request.Fetch(path);
        return request;
    }

    public static string? Load(string path) => Engine.Resources.Load<string>(path);
}

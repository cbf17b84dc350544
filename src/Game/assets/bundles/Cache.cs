namespace Qvam;

/// <summary>Empties the caches of all kinds of requests when the scene changes, and at the end.</summary>
public static class Cache
{
    internal interface ICleared
    {
        void ChangeScene();

        void Release();
    }

    static readonly List<ICleared> caches = [];

    internal static void Add(ICleared cache) => caches.Add(cache);

    public static void Init() => Engine.Scenes.Changed += ChangeScene;

    public static void ChangeScene(string before, string after) => caches.ForEach(cache => cache.ChangeScene());

    public static void Release()
    {
        Engine.Scenes.Changed -= ChangeScene;
        caches.ForEach(cache => cache.Release());
    }
}

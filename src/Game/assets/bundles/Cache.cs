namespace Qvam;

/// <summary>
/// The downloaded items in memory. Those of a scene are forgotten at its end, only sounds stay until nobody uses them.
/// </summary>
public static class Cache
{
    public static void Init()
    {
        AssetBundle.AudioClip.Init();
        AssetBundle.Bytes.Init();
        AssetBundle.Prefab.Init();
        AssetBundle.Text.Init();
        AssetBundle.Texture2D.Init();
        Engine.Scenes.Changed += ChangeScene;
    }

    public static void ChangeScene(string before, string after)
    {
        AssetBundle.Bytes.ChangeScene();
        AssetBundle.Prefab.ChangeScene();
        AssetBundle.Text.ChangeScene();
        AssetBundle.Texture2D.ChangeScene();
    }

    public static void Release()
    {
        Engine.Scenes.Changed -= ChangeScene;
        AssetBundle.AudioClip.ReleaseAll();
        AssetBundle.Bytes.ReleaseAll();
        AssetBundle.Prefab.ReleaseAll();
        AssetBundle.Text.ReleaseAll();
        AssetBundle.Texture2D.ReleaseAll();
    }
}

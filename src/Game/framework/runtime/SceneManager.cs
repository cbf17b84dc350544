namespace Qv;

/// <summary>Loads scenes by name and runs the current one.</summary>
public static class SceneManager
{
    static bool active_, run_;
    static string? old_name_, name_;
    static BaseScene? base_scene_;

    public static BaseScene? BaseScene => base_scene_;

    /// <summary>The current scene; during a load still the one that is being left.</summary>
    public static string? SceneName => run_ ? name_ : old_name_;

    public static string? OldSceneName => old_name_;

    public static string ActiveSceneName => Engine.Scenes.Active;

    internal static void Init()
    {
        active_ = run_ = true;
        old_name_ = null;
        Engine.Scenes.Changed -= ChangedActiveScene;
        Engine.Scenes.Changed += ChangedActiveScene;
        Task.Create(Update, Priority.QV_SCENE_MAIN);
        name_ = Engine.Scenes.Active;
        FindScene();
    }

    /// <summary>The new scene replaces the old one as soon as it is there. An unknown name changes nothing.</summary>
    public static void LoadScene(string name)
    {
        if (!Engine.Scenes.Exists(name))
        {
            Engine.Log.Error($"there is no scene \"{name}\"");
            return;
        }
        Engine.Scenes.LoadAsync(name);
        old_name_ = name_;
        name_ = name;
        run_ = false;
    }

    /// <summary>Stops and hides the current scene, or lets it go on.</summary>
    public static void SetActive(bool flag)
    {
        active_ = flag;
        if (base_scene_ != null) base_scene_.Object.Active = flag;
    }

    static void Update()
    {
        if (run_ && active_ && base_scene_ is { Running: true }) base_scene_.UpdateMain();
    }

    static void ChangedActiveScene(string before, string after)
    {
        Engine.Log.Reached($"Scene {after}");
        Graphic.Clear();
        Memory.Clear();
        run_ = true;
        FindScene();
    }

    static void FindScene()
    {
        base_scene_ = null;
        foreach (var root in Engine.Scenes.Roots)
            if ((base_scene_ = root.Get<BaseScene>()) != null) return;
    }
}

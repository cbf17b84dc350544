using System.Collections;

namespace Qv;

/// <summary>An object template and its idle copies, which are handed out again, the last one first.</summary>
public sealed class Prefab
{
    /// <summary>Idle copies of all templates wait below it.</summary>
    static Engine.SceneObject? pool_root_;

    readonly Stack<Engine.SceneObject> entry_ = new();
    Engine.Template? prefab_;
    bool ready_;

    Prefab() { }

    public Prefab(Engine.Template? template) => SetPrefab(template);

    /// <summary>The template was set; an absent one leaves <see cref="Object"/> null.</summary>
    public bool Ready => ready_;

    public Engine.Template? Object => prefab_;

    /// <summary>An empty holder for <see cref="SetPrefab"/>.</summary>
    public static Prefab Create() => new();

    /// <summary>From the game's own files, at once.</summary>
    public static Prefab Create(string path) => new(Engine.Resources.Load<Engine.Template>(path));

    public static Prefab Create(Engine.Template template) => new(template);

    /// <summary>From the game's own files; ask <see cref="Ready"/>.</summary>
    public static Prefab CreateAsync(string path)
    {
        var made = new Prefab();
        Sys.Instance.StartRoutine(made.Load(path));
        return made;
    }

    public void SetPrefab(Engine.Template? template)
    {
        prefab_ = template;
        ready_ = true;
    }

    /// <summary>
    /// A copy for use: below the persistent root when it shall outlive the scene, else at the root of the scene.
    /// </summary>
    public Engine.SceneObject GetObject(bool dont_destroy)
    {
        if (!entry_.TryPop(out var copy)) copy = prefab_!.Create();
        copy.Active = true;
        copy.SetParent(dont_destroy ? Sys.Object : null);
        return copy;
    }

    /// <summary>Hides the copy until it is needed again.</summary>
    public void ReturnObject(Engine.SceneObject? copy)
    {
        if (copy == null || copy.Destroyed) return;
        if (pool_root_ == null || pool_root_.Destroyed) pool_root_ = new("Pool", Sys.Object);
        copy.Active = false;
        copy.SetParent(pool_root_);
        entry_.Push(copy);
    }

    /// <summary>Destroys the idle copies and forgets the template. Copies in use stay with their owners.</summary>
    public void Delete()
    {
        while (entry_.TryPop(out var copy)) EngineEx.Delete(copy);
        prefab_ = null;
        ready_ = false;
    }

    IEnumerator Load(string path)
    {
        var load = Engine.Resources.LoadAsync<Engine.Template>(path);
        yield return load;
        SetPrefab(load.Result);
    }
}

namespace Engine;

/// <summary>Scenes are functions that build their objects; loading one replaces all others.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Action> builders = [];
    static SceneLoad? next;

    /// <summary>Name of the active scene, "" before the first.</summary>
    public static string Active { get; private set; } = "";

    /// <summary>Objects at the root of the active scene, in order.</summary>
    public static IReadOnlyList<SceneObject> Roots => Standing;

    internal static List<SceneObject> Standing { get; } = [];

    /// <summary>Root objects that live on over scenes.</summary>
    internal static List<SceneObject> Kept { get; } = [];

    /// <summary>
    /// Old and new name, after the old objects' destroy hooks and the building of the new ones, before their start
    /// hooks.
    /// </summary>
    public static event Action<string, string>? Changed;

    /// <summary>A name that is known already gets the new function.</summary>
    public static void Register(string name, Action build) => builders[name] = build;

    public static bool Exists(string name) => builders.ContainsKey(name);

    /// <summary>At the end of this frame; the old scene lives on until the new one is active.</summary>
    public static SceneLoad LoadAsync(string name)
    {
        if (!Exists(name)) throw new ArgumentException($"There is no scene \"{name}\".");
        next ??= new SceneLoad();
        next.Name = name;
        return next;
    }

    /// <summary>At once between two frames, otherwise at the end of the running one.</summary>
    public static void Load(string name)
    {
        LoadAsync(name);
        if (!SceneLoop.Running) Switch();
    }

    /// <summary>The first component of the type among all living objects.</summary>
    public static T? FindFirst<T>() where T : class
    {
        foreach (var component in SceneLoop.All)
            if (component is T found && !component.Destroyed) return found;
        return null;
    }

    /// <summary>Makes the scene active that is due, if there is one.</summary>
    internal static void Switch()
    {
        if (next is not { } load) return;
        next = null;
        var before = Active;
        Clear(Standing);
        Active = load.Name;
        Time.SinceScene = 0;
        builders[load.Name]();
        load.Done = true;
        Changed?.Invoke(before, Active);
    }

    internal static void Reset()
    {
        next = null;
        Changed = null;
        Clear(Standing);
        Clear(Kept);
        Active = "";
    }

    static void Clear(List<SceneObject> roots)
    {
        foreach (var root in roots) root.Destroy();
        SceneLoop.Bury();
    }
}

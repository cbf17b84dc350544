namespace Engine;

/// <summary>Scenes are functions that build their objects; loading one replaces all others.</summary>
public static class Scenes
{
    /// <summary>Name of the active scene, "" before the first.</summary>
    public static string Active => throw new NotImplementedException();

    /// <summary>Objects at the root of the active scene, in order.</summary>
    public static IReadOnlyList<SceneObject> Roots => throw new NotImplementedException();

    /// <summary>Old and new name, after the old objects' destroy hooks and the building of the new ones, before their start hooks.</summary>
    public static event Action<string, string> Changed;

    public static void Register(string name, Action build) => throw new NotImplementedException();

    public static bool Exists(string name) => throw new NotImplementedException();

    /// <summary>At the end of this frame; the old scene lives on until the new one is active.</summary>
    public static SceneLoad LoadAsync(string name) => throw new NotImplementedException();

    public static void Load(string name) => throw new NotImplementedException();

    /// <summary>The first component of the type among all living objects.</summary>
    public static T FindFirst<T>() where T : class => throw new NotImplementedException();

    static void OnChanged(string before, string after) => Changed?.Invoke(before, after);
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad : Wait
{
    public bool Done { get; internal set; }

    public override bool KeepWaiting => !Done;
}

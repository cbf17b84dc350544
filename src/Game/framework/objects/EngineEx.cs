using Engine;

namespace Qv;

/// <summary>Operations on scene objects that may be gone already.</summary>
public static class EngineEx
{
    public static void Delete(SceneObject? item)
    {
        if (item is { Destroyed: false }) item.Destroy();
    }

    /// <summary>Null puts the object at the root of the scene; a destroyed parent changes nothing.</summary>
    public static void SetParent(SceneObject? item, SceneObject? parent)
    {
        if (item is { Destroyed: false } && parent is not { Destroyed: true }) item.SetParent(parent);
    }

    /// <summary>A new object with this component, named after it.</summary>
    public static T Create<T>(string? name = null) where T : Component, new() =>
        new SceneObject(name ?? typeof(T).Name).Add<T>();

    /// <summary>By path below the object, else the first descendant of that name.</summary>
    public static SceneObject? FindChild(SceneObject item, string name) => item.Find(name) ?? FindChildNest(item, name);

    public static SceneObject? FindChildNest(SceneObject item, string name)
    {
        foreach (var child in item.Children)
            if ((child.Name == name ? child : FindChildNest(child, name)) is { } found) return found;
        return null;
    }
}

using Engine;

/// <summary>Finds parts of an object tree and brings them to the front.</summary>
public static class FindUtil
{
    /// <summary>A child by path, or else the nearest one below the children; null when there is none.</summary>
    public static SceneObject ChildObject(SceneObject item, string name)
    {
        if (item == null || item.Find(name) is { } found) return item?.Find(name);
        foreach (var child in item.Children)
            if ((found = ChildObject(child, name)) != null) return found;
        return null;
    }

    /// <summary>In front of its siblings.</summary>
    public static void AsFirstSibling(SceneObject item) => item?.MoveToLast();
}

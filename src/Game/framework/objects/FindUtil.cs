using Engine;

/// <summary>Finds parts of an object tree and brings them to the front.</summary>
public static class FindUtil
{
    /// <summary>A child by path, or else the nearest one below the children; null when there is none.</summary>
    public static SceneObject? ChildObject(SceneObject? item, string name)
    {
        if (item == null) return null;
        var found = item.Find(name);
        for (var i = 0; found == null && i < item.Children.Count; i++) found = ChildObject(item.Children[i], name);
        return found;
    }

    /// <summary>In front of its siblings.</summary>
    public static void AsFirstSibling(SceneObject? item) => item?.MoveToLast();
}

using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The lists of the current scene, by name. Each is made at its first use, hidden, and ends with the scene.
/// </summary>
public static class SceneLists
{
    const string CanvasName = "ScrollViewCanvas";

    static SceneObject Canvas =>
        Scenes.Roots.FirstOrDefault(static root => root is { Name: CanvasName, Destroyed: false })
        ?? new SceneObject(CanvasName).Add<ScrollViewCanvas>().Object;

    /// <summary>A list that is drawn by a layer of its host.</summary>
    public static T View<T>(string name) where T : AeScrollView, new() => Get<T>(name, AeScrollView.Build<T>);

    /// <summary>A list that its owner draws, with enough rows for its highest place and one more.</summary>
    public static T Vertical<T>(string name, int rows, int columns, Vector2 cell)
        where T : ScrollViewVerticalListBase, new() =>
        Get<T>(name, root => ScrollViewVerticalListBase.Build<T>(root, rows, columns, cell));

    /// <summary>Any other list; <paramref name="build"/> adds it to its object.</summary>
    public static T Get<T>(string name, Action<SceneObject> build) where T : class
    {
        var canvas = Canvas;
        if (canvas.Find(name) is { } known) return known.Get<T>()!;
        var root = new SceneObject(name, canvas);
        build(root);
        root.Active = false;
        return root.Get<T>()!;
    }
}

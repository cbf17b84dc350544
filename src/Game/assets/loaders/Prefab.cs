namespace Loader;

/// <summary>Object templates of the downloaded assets: figures, effects, board pieces. One holder for each within a scene, deleted with it.</summary>
public static class Prefab
{
    public static Qv.Prefab LoadAsync(global::Id.Prefab id) => Qv.Prefab.Create();

    public static Qv.Prefab LoadAsync(string name) => Qv.Prefab.Create();

    public static void Clear() { }

    public static void Clear(global::Id.Prefab id) { }

    public static void Clear(string name) { }
}

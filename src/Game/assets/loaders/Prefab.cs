namespace Loader;

/// <summary>
/// Object templates of the downloaded assets: figures, effects, board pieces. One holder for each within a scene,
/// deleted with it.
/// </summary>
public static class Prefab
{
    internal sealed class Request(Qv.Prefab prefab, Qvam.Prefab loader) : System.Request
    {
        public override void Update()
        {
            if (loader.Loading) return;
            // A missing template is an object that shows nothing, rather than an error wherever it is used.
            prefab.SetPrefab(loader.Asset ?? new(loader.Name, static _ => { }));
            loader.Release();
            End();
        }
    }

    static readonly Dictionary<int, Qv.Prefab> list_ = [];

    /// <summary>Templates that this scene has asked for.</summary>
    public static int Count => list_.Count;

    public static Qv.Prefab LoadAsync(global::Id.Prefab id)
    {
        if (list_.TryGetValue((int)id, out var prefab)) return prefab;
        list_[(int)id] = prefab = Qv.Prefab.Create();
        _ = new Request(prefab, Qvam.Loader.LoadAsync(id));
        return prefab;
    }

    public static Qv.Prefab LoadAsync(string name) =>
        LoadAsync((global::Id.Prefab)Qvam.Loader.FindId(Qvam.Group.Prefab, name));

    public static void Clear()
    {
        foreach (var prefab in list_.Values) prefab.Delete();
        list_.Clear();
    }

    public static void Clear(global::Id.Prefab id)
    {
        if (list_.Remove((int)id, out var prefab)) prefab.Delete();
    }

    public static void Clear(string name) => Clear((global::Id.Prefab)Qvam.Loader.GetPrefabId(name));
}

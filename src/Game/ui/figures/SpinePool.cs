using Engine;
using QvUtil;

/// <summary>
/// Character figures by their template. A figure that was given back is used again; all of them end with their scene.
/// </summary>
public static class SpinePool
{
    /// <summary>A figure that waits for its template.</summary>
    sealed record LoadData(Id.Prefab Id, Qv.Prefab Prefab, SpineObject SpineObj);

    static readonly Dictionary<Id.Prefab, List<SpineObject>> dic_ = [];
    static readonly List<LoadData> load_list_ = [];

    /// <summary>Free and fresh figures stand below it.</summary>
    static SceneObject parent_;
    static Qv.Task? load_task_;

    public static void Init()
    {
        OnDestroy();
        parent_ = new("SpinePool");
        parent_.KeepOverScenes();
        Qvam.Templates.AddBoneEffects = SpineBoneEffect.Add;
        Qvam.Templates.ShareSeed = RandomSeedGroup.Add;
    }

    public static void OnDestroy()
    {
        Clear();
        load_task_?.Clear();
        load_task_ = null;
        Qv.EngineEx.Delete(parent_);
        parent_ = null!;
    }

    /// <summary>A figure of that template. It is ready at once or soon.</summary>
    public static T Get<T>(Id.Prefab id) where T : SpineObject, new()
    {
        if (!dic_.TryGetValue(id, out var figures)) figures = dic_[id] = [];
        if (figures.Find(static figure => !figure.Use && figure is T) is T free)
        {
            free.Use = true;
            free.GameObj!.Active = true;
            return free;
        }
        var made = new T { PrefabId = id };
        figures.Add(made);
        var load = new LoadData(id, Loader.Prefab.LoadAsync(id), made);
        if (load.Prefab.Ready) Make(load);
        else
        {
            load_list_.Add(load);
            load_task_ ??= new(Load, Qv.Priority.USER_SPINE_LOAD);
        }
        return made;
    }

    public static T Get<T>(string name) where T : SpineObject, new() =>
        Get<T>((Id.Prefab)Qvam.Loader.GetPrefabId(name));

    /// <summary>
    /// Gives a figure back. One that is still on its way is dropped, so that it doesn't appear unasked.
    /// </summary>
    public static void Release(SpineObject? spine_obj)
    {
        if (spine_obj == null) return;
        if (!spine_obj.Ready)
        {
            Clear(spine_obj);
            return;
        }
        spine_obj.Use = false;
        spine_obj.Clear();
        spine_obj.Parent = null;
        spine_obj.EventFunc = null;
        spine_obj.GameObj!.Active = false;
        spine_obj.GameObj.SetParent(parent_, false);
        spine_obj.GameObj.SetLayerAll(Qv.Layer.DEFAULT);
    }

    public static void Clear()
    {
        load_list_.Clear();
        foreach (var figures in dic_.Values) figures.ForEach(Delete);
        dic_.Clear();
    }

    /// <summary>Destroys the figure, and forgets its template when it was the last one.</summary>
    public static void Clear(SpineObject spine)
    {
        if (!dic_.TryGetValue(spine.PrefabId, out var figures) || !figures.Remove(spine)) return;
        load_list_.RemoveAll(load => load.SpineObj == spine);
        Delete(spine);
        if (figures.Count == 0) Loader.Prefab.Clear(spine.PrefabId);
    }

    /// <summary>Destroys all figures of the template.</summary>
    public static void Clear(Id.Prefab id)
    {
        Loader.Prefab.Clear(id);
        load_list_.RemoveAll(load => load.Id == id);
        if (dic_.Remove(id, out var figures)) figures.ForEach(Delete);
    }

    public static void Clear(string prefab_name)
    {
        if (Qvam.Loader.Active) Clear((Id.Prefab)Qvam.Loader.GetPrefabId(prefab_name));
    }

    static void Load()
    {
        for (var i = load_list_.Count - 1; i >= 0; i--)
        {
            var load = load_list_[i];
            if (!load.Prefab.Ready) continue;
            load_list_.RemoveAt(i);
            Make(load);
        }
        if (load_list_.Count > 0) return;
        load_task_!.Clear();
        load_task_ = null;
    }

    static void Make(LoadData load)
    {
        var made = load.Prefab.GetObject(false);
        made.SetParent(parent_, false);
        made.RemoveClone();
        load.SpineObj.Init(made, load.Id);
    }

    static void Delete(SpineObject figure)
    {
        var made = figure.GameObj;
        figure.Delete();
        Qv.EngineEx.Delete(made);
    }
}

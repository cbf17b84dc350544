using System.Numerics;
using Engine;
using Formats;

/// <summary>Plays the battle's particle effects by the ids of their templates, from pools.</summary>
public static class EffectManager
{
    static readonly Dictionary<int, Qv.Prefab> templates_ = [];
    static readonly List<EffectAutoReturn> active_ = [];
    static Qv.Task? task_;

    /// <summary>The player's switch for effects.</summary>
    public static bool Enable { get; set; } = true;

    /// <summary>The effects that play now.</summary>
    public static IReadOnlyList<EffectAutoReturn> Playing => active_;

    /// <summary>Call it when a battle loads.</summary>
    public static void Init()
    {
        Clear();
        task_ = new(ForgetFinished, Qv.Priority.USER_SCENE_MAIN);
    }

    /// <summary>Call it when a battle is gone.</summary>
    public static void Clear()
    {
        templates_.Clear();
        active_.Clear();
        task_?.Clear();
        task_ = null;
    }

    /// <summary>Loads an effect. An id below 0 means none.</summary>
    public static void Load(int id)
    {
        if (id >= 0) templates_[id] = Loader.Prefab.LoadAsync((Id.Prefab)id);
    }

    /// <summary>
    /// Loads the attack, hit and bullet effects of a row of <see cref="MasterAction"/>; 0 or less is no action.
    /// </summary>
    public static void LoadAction(int action_id)
    {
        if (action_id <= 0) return;
        var action = MasterData.Action[action_id];
        Load(action.effect_attack);
        Load(action.effect_hit);
        Load(action.effect_bullet);
    }

    /// <summary>
    /// Plays a loaded effect, upright, at the place of <paramref name="parent"/> or of a bone of its figure.
    /// </summary>
    /// <param name="attach">It stays below the parent and follows it.</param>
    /// <param name="order">Below 0, and an empty <paramref name="layer"/>, keep the template's sorting.</param>
    /// <returns>Null for no effect, and while effects are switched off.</returns>
    public static EffectAutoReturn? Play(
        int id,
        SceneObject parent,
        Vector3? scale = null,
        bool flip = false,
        bool loop = false,
        bool attach = false,
        FigureFile.Bone? bone = null,
        int order = -1,
        string layer = "",
        bool ignore_timescale = false,
        float speed = 1)
    {
        if (id < 0 || !Enable) return null;
        if (templates_.GetValueOrDefault(id) is not { Ready: true } template)
        {
            Log.Error($"effect {(Id.Prefab)id} is played before it is loaded");
            return null;
        }

        var item = template.GetObject(false);
        item.SetParent(attach ? parent : null, false);
        item.Position = PlaceOf(parent, bone);
        item.LocalScale = (scale ?? Vector3.One) * new Vector3(flip ? -1 : 1, 1, 1);
        item.LocalRotation = Quaternion.Identity;

        var effect = item.Get<EffectAutoReturn>() ?? Prepare(item, template);
        foreach (var particles in effect.Emitters)
        {
            if (order >= 0) particles.SortingOrder = order;
            if (layer.Length > 0) particles.SortingLayer = layer;
            particles.Loop = loop;
            particles.Unscaled = ignore_timescale;
            particles.Speed = speed;
        }

        effect.Play();

        // The same effect may have come back from its pool before the list was cleaned up.
        if (!active_.Contains(effect)) active_.Add(effect);
        return effect;
    }

    /// <summary>Stops all effects from sending new particles. Each ends with its last one.</summary>
    public static void Stop()
    {
        foreach (var effect in active_) effect.Stop();
    }

    public static void StopImmediate()
    {
        foreach (var effect in active_) effect.StopImmediate();
    }

    static Vector3 PlaceOf(SceneObject parent, FigureFile.Bone? bone) =>
        bone != null && parent.GetInChildren<Figure>()!.TryGetBone(bone.Name, out var place, out _)
            ? place
            : parent.Position;

    static EffectAutoReturn Prepare(SceneObject item, Qv.Prefab template)
    {
        var effect = item.Add<EffectAutoReturn>();
        effect.Init(template, [.. EmittersOf(item)]);
        return effect;
    }

    static IEnumerable<Particles> EmittersOf(SceneObject item) =>
        item.Components.OfType<Particles>().Concat(item.Children.SelectMany(EmittersOf));

    static void ForgetFinished() => active_.RemoveAll(static effect => !effect.Active || effect.Destroyed);
}

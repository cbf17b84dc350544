using System.Numerics;
using Engine;
using Formats;
using QvUtil;

/// <summary>Particle effects that hang on the bones of a figure; the movements' events start them again.</summary>
public sealed class SpineBoneEffect : Component
{
    /// <summary>What hangs where.</summary>
    public sealed class BoneEffectData
    {
        /// <summary>Also the name of the event that starts it.</summary>
        public string BoneName;

        /// <summary>Template below <see cref="EFFECT_PATH"/>.</summary>
        public string EffectName;
        public float Scale = 1;

        /// <summary>It turns with the bone.</summary>
        public bool ApplyQuaternion;

        /// <summary>Shown from the beginning.</summary>
        public bool Active = true;
        public string SortingLayer = "Default";
        public Vector2 Offset;
    }

    /// <summary>An effect on its bone.</summary>
    sealed class BoneEffect(BoneEffectData data, Qv.Prefab prefab)
    {
        public readonly BoneEffectData Data = data;
        public readonly Qv.Prefab Prefab = prefab;
        public SceneObject EffectObj;
    }

    enum State
    {
        Init,
        Load,
        LoadWait,
        Idle,
    }

    const string EFFECT_PATH = "Effect/Home/";

    public List<BoneEffectData> BoneEffecDatatList = [];

    readonly List<BoneEffect> bone_effect_list_ = [];
    Figure? skelton_anim_;
    FadeObj fade_;
    Qv.Task? task_;
    State state_;
    float alpha_ = 1;

    public bool Ready { get; private set; }

    public bool Visible { get; set; } = true;

    public float Alpha
    {
        set
        {
            alpha_ = value;
            fade_.Alpha = value;
        }
    }

    /// <summary>Hangs the effects of a figure's file on it.</summary>
    public static void Add(SceneObject figure, FigureFile.BoneEffect[] effects) =>
        figure.Add<SpineBoneEffect>().BoneEffecDatatList =
            [.. effects.Select(effect => new BoneEffectData
            {
                BoneName = effect.Bone,
                EffectName = effect.Effect,
                Scale = effect.Scale,
                ApplyQuaternion = effect.Turns,
                Active = !effect.Hidden,
                SortingLayer = effect.SortingLayer,
                Offset = new(effect.X, effect.Y),
            })];

    /// <summary>Asks for the templates, in the order of the bones.</summary>
    public void Load()
    {
        foreach (var bone in skelton_anim_!.Data!.File.Bones)
            foreach (var data in BoneEffecDatatList)
                if (data.BoneName == bone.Name)
                    bone_effect_list_.Add(new(data, Loader.Prefab.LoadAsync(EFFECT_PATH + data.EffectName)));
        skelton_anim_.Event += HandleEvent;
    }

    public void Delete()
    {
        if (skelton_anim_ != null) skelton_anim_.Event -= HandleEvent;
        skelton_anim_ = null;
        foreach (var effect in bone_effect_list_) Qv.EngineEx.Delete(effect.EffectObj);
        bone_effect_list_.Clear();
        task_?.Clear();
        task_ = null;
        Ready = false;
    }

    protected override void OnCreate()
    {
        skelton_anim_ = Object.Get<Figure>();
        fade_ = Object.Add<FadeObj>();
        task_ = new(Step, Qv.Priority.USER_SPINE_LOAD);
    }

    protected override void OnDestroy() => Delete();

    void Step()
    {
        switch (state_)
        {
            case State.Init when Qvam.Loader.Active:
                state_ = State.Load;
                break;
            case State.Load:
                Load();
                state_ = State.LoadWait;
                break;
            case State.LoadWait when bone_effect_list_.TrueForAll(static effect => effect.Prefab.Ready):
                fade_.Init(false);
                foreach (var effect in bone_effect_list_) Make(effect);
                fade_.Alpha = alpha_;
                Ready = true;
                state_ = State.Idle;
                break;
            case State.Idle:
                foreach (var effect in bone_effect_list_) Follow(effect);
                break;
        }
    }

    void Make(BoneEffect effect)
    {
        var made = effect.EffectObj = effect.Prefab.GetObject(false);
        made.RemoveClone();
        made.SetParent(Object, false);
        made.SetLayerAll((Qv.Layer)Object.Layer);
        made.SetSortingLayerAll(effect.Data.SortingLayer);
        made.Active = effect.Data.Active;
        made.LocalPosition += new Vector3(effect.Data.Offset, 0);
        fade_.GetRender(made);
    }

    void Follow(BoneEffect effect)
    {
        var made = effect.EffectObj;
        var data = effect.Data;
        made.Active = Visible;
        if (!skelton_anim_!.TryGetBone(data.BoneName, out var place, out var degrees)) return;
        made.Position = place + new Vector3(data.Offset, 0);
        made.LocalScale = new(data.Scale);
        if (data.ApplyQuaternion)
            made.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180);
    }

    void HandleEvent(string name, string text)
    {
        if (!Ready || text != "action") return;
        foreach (var effect in bone_effect_list_)
        {
            if (effect.Data.BoneName != name) continue;
            // Particles begin anew when they are switched on.
            effect.EffectObj.Active = false;
            effect.EffectObj.Active = true;
        }
    }
}

using System.Numerics;
using Engine;

/// <summary>
/// Handle on one character figure. The pool gives it out at once; the figure itself follows when its template is
/// loaded.
/// </summary>
public class SpineObject
{
    /// <summary>Sorting order of a figure that was given none.</summary>
    public const int DEFAULT_ORDER = 900;

    Figure? skelton_anim_;
    FigureTrackEntry? track_entry_;
    SpineBoneEffect? effect_;
    Color col_ = Color.White;
    bool flip_;

    public Id.Prefab PrefabId { get; set; }

    /// <summary>Handed out; otherwise it waits in the pool.</summary>
    public bool Use { get; set; } = true;

    /// <summary>Null until the template is loaded.</summary>
    public SceneObject? GameObj { get; private set; }

    /// <summary>The figure's pose; the same object.</summary>
    public SceneObject Trans => GameObj!;

    /// <summary>For the user's own notes.</summary>
    public SceneObject? Parent { get; set; }

    /// <summary>Hears every event of the figure's movements: its name and its text.</summary>
    public Action<string, string>? EventFunc { get; set; }

    public Figure? SkeletonAnim => skelton_anim_;

    /// <summary>The figure is there; only then can it move.</summary>
    public bool Ready => GameObj is { Destroyed: false };

    public Color Col
    {
        get => col_;
        set
        {
            if (skelton_anim_ != null) skelton_anim_.Color = value;
            if (effect_ != null) effect_.Alpha = value.A;
            col_ = value;
        }
    }

    /// <summary>Leaves <see cref="Col"/> as it is.</summary>
    public float Alpha
    {
        get => skelton_anim_?.Color.A ?? 1;
        set
        {
            if (skelton_anim_ != null) skelton_anim_.Color.A = value;
            if (effect_ != null) effect_.Alpha = value;
        }
    }

    public bool FlipX
    {
        get => flip_;
        set
        {
            flip_ = value;
            if (skelton_anim_ != null) skelton_anim_.ScaleX = value ? -1 : 1;
        }
    }

    /// <summary>A hidden figure goes on moving.</summary>
    public bool Visible
    {
        get => skelton_anim_ is { Enabled: true };
        set
        {
            if (skelton_anim_ == null) return;
            skelton_anim_.Enabled = value;
            if (effect_ != null) effect_.Visible = value;
        }
    }

    public int SortingOrder
    {
        get => skelton_anim_?.SortingOrder ?? 0;
        set
        {
            if (skelton_anim_ != null) skelton_anim_.SortingOrder = value;
        }
    }

    public Vector2 Size => skelton_anim_?.Bounds is { } bounds ? new(bounds.Z, bounds.W) : default;

    /// <summary>The figure was tapped in this frame.</summary>
    public virtual bool Tap
    {
        get
        {
            if (skelton_anim_ == null || !Qv.Touch.End(0)) return false;
            var bounds = skelton_anim_.Bounds;
            var place = skelton_anim_.Object.Position;
            return Qv.Touch.CheckTap(
                place.X + bounds.X + bounds.Z / 2, place.Y + bounds.Y + bounds.W / 2, bounds.Z, bounds.W, 0, this);
        }
    }

    public float TrackTime
    {
        set
        {
            if (track_entry_ != null) track_entry_.Time = value;
        }
    }

    public float AnimationTime => track_entry_?.Time ?? 0;

    public float AnimationEnd => track_entry_?.End ?? 0;

    public bool IsEndAnimation => AnimationTime >= AnimationEnd;

    /// <summary>Takes the figure made from its template.</summary>
    public virtual void Init(SceneObject spine_obj, Id.Prefab id)
    {
        GameObj = spine_obj;
        PrefabId = id;
        skelton_anim_ = spine_obj.GetInChildren<Figure>();
        effect_ = spine_obj.GetInChildren<SpineBoneEffect>();
        SortingOrder = DEFAULT_ORDER;
        if (skelton_anim_ != null) skelton_anim_.Event += OnEvent;
    }

    /// <summary>Forgets the figure; whoever calls destroys it.</summary>
    public virtual void Delete()
    {
        if (skelton_anim_ != null) skelton_anim_.Event -= OnEvent;
        GameObj = null!;
        Parent = null;
        EventFunc = null;
        skelton_anim_ = null;
        track_entry_ = null;
        effect_ = null;
    }

    /// <summary>Back to a resting, white, visible figure in its own place.</summary>
    public void Clear()
    {
        skelton_anim_?.ClearTracks();
        track_entry_ = null;
        Col = Color.White;
        FlipX = false;
        Visible = true;
        SortingOrder = DEFAULT_ORDER;
        if (GameObj != null)
        {
            GameObj.LocalScale = Vector3.One;
            GameObj.LocalPosition = Vector3.Zero;
            GameObj.LocalRotation = Quaternion.Identity;
        }
    }

    public void SetAnimation(string anim_name, bool loop = false, int track_index = 0) =>
        track_entry_ = skelton_anim_?.Set(track_index, anim_name, loop);

    /// <summary>After the one that plays, and not before so many seconds.</summary>
    public void AddAnimation(string anim_name, bool loop, float deley = 0, int track_index = 0) =>
        track_entry_ = skelton_anim_?.Add(track_index, anim_name, loop, deley);

    /// <summary>Lets the movement fade out over so many seconds.</summary>
    public void SetEmptyAnimation(int track_index = 0, float mix_duration = 0) =>
        track_entry_ = skelton_anim_?.SetEmpty(track_index, mix_duration);

    public bool CheckAnimation(string name) => track_entry_?.Name == name;

    /// <summary>The figure knows such a movement.</summary>
    public bool CheckExist(string name) => skelton_anim_?.Has(name) == true;

    void OnEvent(string name, string text) => EventFunc?.Invoke(name, text);
}

using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Script;

namespace EventScript;

/// <summary>
/// A figure of the running script. It moves and fades in real time, and ignores every order until it has loaded.
/// </summary>
public sealed class Character
{
    /// <summary>The progress of a move or a fade.</summary>
    public sealed class UpdateParam
    {
        public bool active;

        /// <summary>Seconds since its start, and progress in a second.</summary>
        public float now, rmax;

        /// <summary>Without frames there is nothing to run.</summary>
        public void Start(int frames)
        {
            active = frames > 0;
            now = 0;
            rmax = active ? (float)Qv.Define.FRAME_RATE / frames : 0;
        }

        /// <summary>Moves on by a frame and returns the share that is done.</summary>
        public float Step()
        {
            now += Engine.Time.UnscaledDelta;
            active = now * rmax < 1;
            return active ? now * rmax : 1;
        }
    }

    Vector3 start_pos_;
    float start_alpha_;
    Qv.Prefab? template_;
    SpineObject? spine_;
    Qv.Task? task_;

    Character(string name) => Resume = new(name);

    /// <summary>The script's figures by name.</summary>
    public static Dictionary<string, Character> CharaDic { get; } = [];

    [MemberNotNullWhen(true, nameof(spine_))]
    public bool Ready => spine_ != null;
    public ResumeChara Resume { get; }
    public UpdateParam MoveParam { get; } = new();
    public UpdateParam AlphaParam { get; } = new();

    /// <summary>For tests, which look at it.</summary>
    internal SpineObject? Figure => spine_;

    public static string NameOf(int chara_id, int skin) => $"{chara_id}_{skin:00}";

    public static bool Check(string name) => CharaDic.ContainsKey(name);

    public static Character? Find(string name) => CharaDic.GetValueOrDefault(name);

    public static void Add(string name)
    {
        if (!Check(name)) CharaDic.Add(name, new(name));
    }

    public static void Delete(string name)
    {
        if (CharaDic.Remove(name, out var figure)) figure.Destroy();
    }

    public static void End()
    {
        foreach (var figure in CharaDic.Values) figure.Destroy();
        CharaDic.Clear();
    }

    public static Dictionary<string, ResumeChara> GetResume() =>
        CharaDic.ToDictionary(entry => entry.Key, entry => entry.Value.Resume);

    /// <summary>Begins to load, unless it has before.</summary>
    public void Start()
    {
        if (template_ != null) return;
        template_ = Loader.Prefab.LoadAsync(Resume.Id);
        task_ = new(Update, Qv.Priority.USER_SCRIPT_EVENT_MAIN);
    }

    public void Delete() => Destroy();

    public void Destroy()
    {
        task_?.Clear();
        if (!Ready) return;
        Qv.EngineEx.Delete(spine_.GameObj);
        spine_.Delete();
        spine_ = null;
    }

    public void Disp(bool visible)
    {
        if (Ready) spine_.Visible = Resume.IsDisp = visible;
    }

    public void FlipX(bool flip) => spine_?.FlipX = flip;

    public void Color(float r, float g, float b, float a) => spine_?.Col = new(r, g, b, a);

    public void Scale(int percent)
    {
        if (!Ready) return;
        Resume.Scale = percent;
        spine_.Trans.LocalScale = Resume.GetScaleVector3();
    }

    /// <summary>
    /// Both opacities in percent. It starts from the given one, not from the one that the figure has.
    /// </summary>
    public void Fade(int alpha_percent, int frames, float start_alpha, Action? callback)
    {
        if (!Ready) return;
        Resume.Alpha = alpha_percent / 100f;
        Resume.EndCallback = callback;
        start_alpha_ = start_alpha / 100;
        AlphaParam.Start(frames);
        if (!AlphaParam.active) spine_.Alpha = Resume.Alpha;
    }

    public void Move(int x, int y, int frames)
    {
        if (!Ready) return;
        (Resume.PosX, Resume.PosY) = (x, y);
        start_pos_ = spine_.Trans.LocalPosition;
        MoveParam.Start(frames);

        // The figure camera only ever tilts, and a walking figure faces it.
        if (MoveParam.active) spine_.Trans.LocalRotation = Player.Resources.CharaCamera.Object.Rotation;
        else spine_.Trans.LocalPosition = Resume.GetPosVector3();
    }

    public void Layer(int z)
    {
        if (!Ready) return;
        Resume.LayerZ = z;
        spine_.Trans.LocalPosition = Resume.GetPosVector3();
    }

    public void SetAnimation(string name, bool loop, int track) => spine_?.SetAnimation(name, loop, track);

    public void AddAnimation(string name, bool loop, float delay, int track) =>
        spine_?.AddAnimation(name, loop, delay, track);

    public void EmptyAnimation(int track, float mix) => spine_?.SetEmptyAnimation(track, mix);

    void Update()
    {
        if (!Ready)
        {
            if (template_!.Ready) Create();
            return;
        }

        if (MoveParam.active)
        {
            spine_.Trans.LocalPosition = Vector3.Lerp(start_pos_, Resume.GetPosVector3(), MoveParam.Step());
            if (!MoveParam.active) RunEndAction();
        }
        if (AlphaParam.active)
        {
            spine_.Alpha = float.Lerp(start_alpha_, Resume.Alpha, AlphaParam.Step());
            if (!AlphaParam.active) RunEndAction();
        }

        // Figures run on game time, which a paused battle has stopped.
        if (Engine.Time.Scale == 0) spine_.SkeletonAnim?.Advance(Engine.Time.UnscaledDelta);
    }

    void RunEndAction()
    {
        var action = Resume.EndCallback;
        Resume.EndCallback = null;
        action?.Invoke();
    }

    void Create()
    {
        var figure = template_!.GetObject(true);
        figure.LocalPosition = Resume.GetPosVector3();
        figure.LocalScale = Resume.GetScaleVector3();
        spine_ = new();
        spine_.Init(figure, Resume.Id);
        spine_.Visible = Resume.IsDisp;
        spine_.SetAnimation(Resume.AnimName, true);
        SpineCamera.Instance.Set(figure, Qv.Layer.MAIN2_SPINE);
    }
}

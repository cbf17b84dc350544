using Script;

namespace EventScript;

/// <summary>Waits for a click on the engine button of a mask. The touch also reaches what lies below.</summary>
public static class TouchObj
{
    static Engine.Button? btn_;
    static Qv.Task? task_;
    static bool clicked_;

    public static bool Tap { get; set; }

    /// <summary>A wait is set up.</summary>
    public static bool Active { get; set; }

    /// <summary>Waits on the child "Button" of the mask.</summary>
    public static void Start(Engine.SceneObject obj)
    {
        Delete();
        Tap = false;
        Active = true;
        clicked_ = false;
        btn_ = obj.Find("Button")!.Get<Engine.Button>()!;
        btn_.Clicked += OnClick;
        task_ = new(Update, Qv.Priority.USER_SCRIPT_EVENT_MAIN);
        Player.ProcEnable = false;
    }

    public static void End() => Delete();

    public static void Delete()
    {
        Active = false;
        task_?.Clear();
        if (btn_ != null) btn_.Clicked -= OnClick;
        btn_ = null;
    }

    static void OnClick() => clicked_ = Player.PartsListen;

    static void Update()
    {
        if (!clicked_) return;
        Tap = true;
        Player.LetThrough();
        Delete();
    }
}

using Script;

namespace EventScript;

/// <summary>Waits for a touch anywhere on the screen; or, with its filter off, holds the gate open.</summary>
public static class Touch
{
    static readonly Qv.Rect screen_ =
        new(-Qv.Define.DISP_W / 2, -Qv.Define.DISP_H / 2, Qv.Define.DISP_W, Qv.Define.DISP_H);

    static eCheckType check_type_;
    static Gestures seen_;
    static Qv.Task? task_;

    /// <summary>Off: the wait never ends by itself, and every touch reaches the screen below.</summary>
    public static bool FilterEnable { get; set; }

    public static bool Tap => seen_.Tap;
    public static bool Push => seen_.Push;
    public static bool Edge => seen_.Edge;
    public static bool Flick => seen_.Flick;
    public static bool LongTap => seen_.LongTap;

    public static void Start(eCheckType type)
    {
        End();
        seen_ = default;
        check_type_ = type;
        FilterEnable = true;
        task_ = new(Update, Qv.Priority.USER_SCRIPT_EVENT_MAIN);
    }

    /// <summary>Lets every touch through until <see cref="End"/>.</summary>
    public static void OpenGate()
    {
        Start(eCheckType.Tap);
        FilterEnable = false;
    }

    /// <summary>The results stay as they are.</summary>
    public static void End()
    {
        task_?.Clear();
        task_ = null;
    }

    static void Update()
    {
        if (!FilterEnable)
        {
            Player.ProcEnable = true;
            return;
        }

        using (Player.Listen())
        {
            seen_ = new(
                Qv.Touch.CheckTap(screen_, 0),
                Qv.Touch.CheckPush(screen_, 0),
                Qv.Touch.CheckEdge(screen_, 0),
                Qv.Touch.CheckFlick(screen_, 0),
                Qv.Touch.LongTap(0));
        }
        if (seen_.Has(check_type_)) End();
    }
}

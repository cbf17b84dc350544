using Script;

namespace EventScript;

/// <summary>
/// Shows an animation in front of everything, such as a pointer over a button, and waits for a touch on one of its
/// layers. That touch also reaches what lies below.
/// </summary>
public static class TouchAe
{
    static eCheckType check_type_;
    static Gestures seen_;
    static Qv.AePlayer ae_;
    static string layer_name_;
    static Qv.Task? disp_task_, update_task_;

    /// <summary>The animation plays, so its layer has a place.</summary>
    static bool started_;

    public static bool Tap => seen_.Tap;
    public static bool Push => seen_.Push;
    public static bool Edge => seen_.Edge;
    public static bool Flick => seen_.Flick;
    public static bool LongTap => seen_.LongTap;

    /// <summary>A wait is set up.</summary>
    public static bool Active => ae_ != null;

    public static bool Ready => ae_ is { Ready: true };

    /// <summary>The layer that waits for its touch, or null. For tests.</summary>
    internal static Qv.AeLayer? Area => IsShown ? ae_[layer_name_] : null;

    /// <summary>What the pointer draws around its button; null while it doesn't show.</summary>
    internal static Qv.AeLayer? Frame => IsShown && Stage.HasFront && ae_.CheckLayerName("Frame") ? ae_["Frame"] : null;

    /// <summary>What it shows or showed last. For tests.</summary>
    internal static Id.Ae Layout { get; private set; }

    /// <summary>The animation that is drawn now; null for none.</summary>
    internal static Qv.AePlayer? Drawn => Active && ScreenListens ? ae_ : null;

    static bool IsShown => started_ && ae_.Active && ScreenListens;

    /// <summary>A touch that the real button missed would leave the script ahead of the screen for good.</summary>
    static bool ScreenListens =>
        !Loader.System.Loading
        && !LoaderScreen.IsDisp
        && !UIBaseInOut.AnyMoves
        && Popup.System.Current is not Popup.OneWindow { IsOpen: false };

    public static void Start(Id.Ae ae, Id.Atlas atlas, string layer_name, eCheckType type)
    {
        Delete();
        Layout = ae;
        layer_name_ = layer_name;
        check_type_ = type;
        seen_ = default;
        ae_ = Player.Resources.Load(ae, atlas);
        Spotlight.Start();
        disp_task_ = new(Disp, Qv.Priority.USER_SCRIPT_EVENT_DISP2);
        update_task_ = new(Update, Qv.Priority.USER_SCRIPT_EVENT_MAIN);
        Player.ProcEnable = false;
    }

    public static void SetLayerText(string layer, string text)
    {
        if (Ready) ae_[layer].String = text;
    }

    public static void End() => Delete();

    /// <summary>The results stay as they are.</summary>
    public static void Delete()
    {
        disp_task_?.Clear();
        update_task_?.Clear();
        ae_ = null!;
        layer_name_ = "";
        started_ = false;
    }

    static void Update()
    {
        if (!started_)
        {
            if (Ready) Begin();
            return;
        }
        if (!ScreenListens) return;

        var area = ae_[layer_name_];
        using (Player.Listen()) seen_ = new(area.Tap, area.Push, area.Edge, area.Flick, area.LongTap);
        if (!seen_.Has(check_type_)) return;

        Player.LetThrough();
        Delete();
    }

    static void Begin()
    {
        if (!ae_.CheckLayerName(layer_name_))
        {
            Player.Fail($"the animation has no layer {layer_name_}");
            return;
        }

        // A pointer that was shown before begins anew.
        ae_.Stop();
        started_ = true;
    }

    static void Disp()
    {
        if (Drawn is { } ae && Stage.HasFront) Stage.Repeat(ae, Qv.Layer.FRONT);
    }
}

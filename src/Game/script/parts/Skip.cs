using Script;

namespace EventScript;

/// <summary>The skip button. It asks first, and holds the script meanwhile.</summary>
public static class Skip
{
    const string Question = "スキップしますか？";

    static Qv.AePlayer? ae_;
    static Qv.Task? task_;

    /// <summary>Where the script goes on after a skip.</summary>
    static int label_;

    /// <summary>For tests, which tap it.</summary>
    internal static Qv.AePlayer? Ae => ae_;

    /// <summary>A button that shows already stays, with its own place.</summary>
    public static void Start(int label)
    {
        if (ae_ != null) return;
        label_ = label;
        ae_ = Player.Resources.Load(Id.Ae.EventSkipButton, Id.Atlas.Event);
        task_ = new(Update, Qv.Priority.USER_SCRIPT_EVENT_DISP);
    }

    public static void End() => Delete();

    public static void Delete()
    {
        task_?.Clear();
        ae_ = null;
    }

    static void Update()
    {
        if (!ae_!.Ready) return;

        bool tapped;
        using (Player.Listen())
        {
            tapped = ae_[AeId.EventSkipButton.SkipButton].Tap;
            Stage.Repeat(ae_, Qv.Layer.MAIN3);
        }
        if (!tapped) return;

        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        Player.Pause = true;
        PopupWrapper.YesNoWindow(Question, () => Player.Pause = false, Confirm);
    }

    static void Confirm()
    {
        // The script may have been ended while the question showed.
        if (ae_ == null) return;
        Player.SetPos(label_);
        Player.Pause = false;
        Delete();
    }
}

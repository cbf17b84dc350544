using Script;

namespace EventScript;

/// <summary>
/// One animation that repeats in front of everything: an effect, a monster, a hint of the tutorial. It comes and goes
/// with a fade.
/// </summary>
public static class ScriptAe
{
    static Qv.AePlayer? ae_;

    /// <summary>The one that has just been ended.</summary>
    static Qv.AePlayer? last_;

    static Qv.Presence presence_;
    static Qv.Task? task_;

    public static bool Ready => ae_ is { Ready: true };

    /// <summary>For tests, which touch where it points.</summary>
    internal static Qv.AePlayer? Ae => ae_;

    public static void Start(Id.Ae ae, Id.Atlas atlas)
    {
        Delete();
        ae_ = Player.Resources.Load(ae, atlas);
        presence_ = new();
        task_ = new(Disp, Qv.Priority.USER_SCRIPT_EVENT_DISP2);
    }

    public static void End()
    {
        if (ae_ == null) return;
        presence_.Go();
        ae_.Stop();
        last_ = ae_;
        ae_ = null;
    }

    public static void Delete()
    {
        ae_?.Stop();
        ae_ = last_ = null;
        task_?.Clear();
        task_ = null;
    }

    static void Disp()
    {
        if (ae_ is { Ready: true, Active: false }) presence_.Come();
        using (presence_.Draw())
            if (ae_ != null) Stage.Repeat(ae_, Stage.HasFront ? Qv.Layer.FRONT : Qv.Layer.MAIN3);
            else Stage.Draw(last_!, Qv.Layer.FRONT);
        if (ae_ == null && !presence_.IsFading) Delete();
    }
}

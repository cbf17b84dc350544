using Script;

namespace EventScript;

/// <summary>One animation that repeats in front of everything: an effect, a monster, a hint of the tutorial.</summary>
public static class ScriptAe
{
    static Qv.AePlayer? ae_;
    static Qv.Task task_;

    public static bool Ready => ae_ is { Ready: true };

    /// <summary>For tests, which touch where it points.</summary>
    internal static Qv.AePlayer? Ae => ae_;

    public static void Start(Id.Ae ae, Id.Atlas atlas)
    {
        Delete();
        ae_ = Player.Resources.Load(ae, atlas);
        task_ = new(() => Stage.RepeatInFront(ae_), Qv.Priority.USER_SCRIPT_EVENT_DISP2);
    }

    public static void End() => Delete();

    public static void Delete()
    {
        ae_?.Stop();
        ae_ = null;
        task_?.Clear();
    }
}

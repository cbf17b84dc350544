using Script;

namespace EventScript;

/// <summary>A button that only shows: it takes no touch, and no command starts it.</summary>
public static class PauseButton
{
    static Qv.Task? task_;

    public static void Start()
    {
        Delete();
        var ae = Player.Resources.Load(Id.Ae.CharacterIcon192, Id.Atlas.CharacterIcon);
        task_ = new(() => Stage.Repeat(ae, Qv.Layer.MAIN3), Qv.Priority.USER_SCRIPT_EVENT_DISP);
    }

    public static void End() => Delete();

    public static void Delete() => task_?.Clear();
}

namespace Script;

/// <summary>Plays scenario scripts. There are none yet: a started script ends at once.</summary>
public static class Player
{
    public static bool Active => false;

    /// <summary>Whether touches outside a script count.</summary>
    public static bool ProcEnable { get; set; } = true;

    public static void Start(Id.Bytes id, Action end_callback = null) => end_callback?.Invoke();

    public static void End() { }
}

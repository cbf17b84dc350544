/// <summary>Details of any thing. Not built yet: opening it ends at once.</summary>
public static class DialogDetail
{
    /// <summary>A popup that was opened here is up.</summary>
    public static bool Active => false;

    /// <summary>A quantity below 0 means the held one.</summary>
    public static void Open(Id.ITEM_TYPES type, int id, Action on_end, int quantity) => on_end?.Invoke();

    public static void OpenUID(Id.ITEM_TYPES type, long uid, Action on_end) => on_end?.Invoke();
}

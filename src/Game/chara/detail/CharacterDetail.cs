/// <summary>The details of a character. Not built yet: opening it ends at once.</summary>
public static class CharacterDetail
{
    /// <summary>Shows a held character.</summary>
    public static void OpenNormal(long uid, Action on_end) => on_end?.Invoke();

    /// <summary>Shows a character of the master data, held or not.</summary>
    public static void OpenLibrary(int cid, Action on_end) => on_end?.Invoke();
}

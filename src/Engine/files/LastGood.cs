namespace Engine;

/// <summary>
/// Last good copies of the files that an account can't do without. They lie in a folder "backup" beside the files.
/// </summary>
public static class LastGood
{
    /// <summary>A copy has taken the place of a file, and the player has not been told yet.</summary>
    public static bool Restored { get; set; }

    public static string CopyOf(string path) =>
        Path.Combine(Path.GetDirectoryName(path)!, "backup", Path.GetFileName(path));

    /// <summary>Renews the copy of a file that is known to be good.</summary>
    public static void Keep(string path)
    {
        if (Storage.Read(path) is { } bytes && !Holds(CopyOf(path), bytes)) Storage.Write(CopyOf(path), bytes, true);
    }

    /// <summary>
    /// Sets the file aside and puts its copy in its place. False when there is no copy, or only the same bytes.
    /// </summary>
    public static bool Restore(string path)
    {
        if (Storage.Read(CopyOf(path)) is not { } copy || Holds(path, copy)) return false;
        SetAside(path);
        Storage.Write(path, copy, true);
        Log.Info($"{Path.GetFileName(path)} could not be read; its last good copy has taken its place");
        Restored = true;
        return true;
    }

    /// <summary>Renames a file that can't be used to NAME.damaged, so that somebody can still look at it.</summary>
    public static void SetAside(string path)
    {
        if (File.Exists(path)) File.Move(path, Storage.FreeName(path + ".damaged"));
    }

    static bool Holds(string path, byte[] bytes) =>
        Storage.Read(path) is { } held && held.AsSpan().SequenceEqual(bytes);
}

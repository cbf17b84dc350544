namespace Engine;

/// <summary>
/// Last good copies of the files that an account can't do without. They lie in a folder "backup" beside the files.
/// </summary>
public static class LastGood
{
    static readonly TimeSpan betweenOlderCopies = TimeSpan.FromMinutes(1);

    /// <summary>A copy has taken the place of a file, and the player has not been told yet.</summary>
    public static bool Restored { get; set; }

    public static string CopyOf(string path) =>
        Path.Combine(Path.GetDirectoryName(path)!, "backup", Path.GetFileName(path));

    /// <summary>
    /// The last copy and two older ones, latest first. Some disks say that they have written what a power cut can still
    /// take away, and so lose both a file and its new copy. The oldest has lain there for a minute at least.
    /// </summary>
    public static string[] CopiesOf(string path) => [CopyOf(path), CopyOf(path) + ".2", CopyOf(path) + ".3"];

    /// <summary>
    /// What the copies hold, latest first. One that can't be read counts as missing: the game may have run as another
    /// user, whose copies are closed to this one.
    /// </summary>
    public static IEnumerable<byte[]> Read(string path) => CopiesOf(path).Select(TryRead).OfType<byte[]>();

    /// <summary>Renews the copy of a file that is known to be good.</summary>
    public static void Keep(string path)
    {
        if (Storage.Read(path) is not { } bytes || Holds(CopyOf(path), bytes)) return;
        var next = CopyOf(path) + ".next";
        Storage.Write(next, bytes, true);
        Replace(path, next);
    }

    /// <summary>Puts the next copy of a file in the place of the last one. Once a minute that one stays too.</summary>
    public static void Replace(string path, string next)
    {
        var copies = CopiesOf(path);
        var age = File.GetLastWriteTimeUtc(copies[0]) - File.GetLastWriteTimeUtc(copies[1]);
        if (File.Exists(copies[0]) && age.Duration() >= betweenOlderCopies)
        {
            if (File.Exists(copies[1])) File.Move(copies[1], copies[2], true);
            File.Move(copies[0], copies[1]);
        }
        File.Move(next, copies[0], true);
    }

    /// <summary>
    /// Sets the file aside and puts its latest copy that can be used in its place. False when there is none, or only
    /// the same bytes.
    /// </summary>
    public static bool Restore(string path, Func<byte[], bool>? isGood = null)
    {
        var good = Read(path).FirstOrDefault(copy => isGood?.Invoke(copy) != false);
        if (good == null || Holds(path, good)) return false;
        SetAside(path);
        Storage.Write(path, good, true);
        Log.Info($"{Path.GetFileName(path)} could not be read; its last good copy has taken its place");
        Restored = true;
        return true;
    }

    /// <summary>Renames a file that can't be used to NAME.damaged, so that somebody can still look at it.</summary>
    public static void SetAside(string path)
    {
        if (File.Exists(path)) File.Move(path, Storage.FreeName(path + ".damaged"));
    }

    static bool Holds(string path, byte[] bytes) => TryRead(path) is { } held && held.AsSpan().SequenceEqual(bytes);

    static byte[]? TryRead(string path)
    {
        try
        {
            return Storage.Read(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Info($"a copy is not used: {fault.Message}");
            return null;
        }
    }
}

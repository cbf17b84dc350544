namespace Engine;

/// <summary>Folders of the game and safe writes: a file is replaced whole or not at all.</summary>
public static class Storage
{
    /// <summary>Where the system wants a player's data; another folder with --data and in tests. Made when missing.</summary>
    public static string DataFolder { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public static string CacheFolder => throw new NotImplementedException();

    /// <summary>Writes beside the file, flushes, renames.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes) => throw new NotImplementedException();

    public static void Write(string path, string text) => throw new NotImplementedException();

    /// <summary>Null when there is no such file.</summary>
    public static byte[] Read(string path) => throw new NotImplementedException();

    /// <summary>Flushes the bytes of an open file down to the disk.</summary>
    public static void FlushToDisk(FileStream stream) => throw new NotImplementedException();
}

/// <summary>Texts by key, kept in one file of the data folder.</summary>
public static class Preferences
{
    /// <summary>"" when absent.</summary>
    public static string Get(string key) => throw new NotImplementedException();

    public static void Set(string key, string value) => throw new NotImplementedException();

    public static bool Has(string key) => throw new NotImplementedException();

    public static void Delete(string key) => throw new NotImplementedException();

    public static void DeleteAll() => throw new NotImplementedException();

    /// <summary>Writes the file; the old or the new content is there after a crash.</summary>
    public static void Flush() => throw new NotImplementedException();

    /// <summary>Forgets what is in memory and reads the file again at the next use; for another data folder.</summary>
    public static void Reload() => throw new NotImplementedException();
}

/// <summary>Encrypts texts for storage with a key that only this user can read.</summary>
public static class Secrets
{
    public static string Protect(string text) => throw new NotImplementedException();

    /// <summary>A text that was never protected comes back as it is; a damaged one gives "".</summary>
    public static string Reveal(string stored) => throw new NotImplementedException();
}

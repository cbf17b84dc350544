namespace Qvam;

/// <summary>
/// Hash, list and install bits of the container belong together: they are replaced all three or not at all.
/// </summary>
static class ListFiles
{
    /// <summary>While it exists, the new files are complete and only have to take their places.</summary>
    const string Marker = "list.ready", New = ".new";

    static readonly string[] names_ = [Setting.HASH_FILE, Setting.LIST_FILE, Setting.INST_FILE];

    public static void Replace(string folder, params byte[][] files)
    {
        for (var i = 0; i < names_.Length; i++) Storage.Write(folder + names_[i] + New, files[i]);
        Storage.Write(folder + Marker, []);
        Recover(folder);
    }

    /// <summary>Ends a replacement that was interrupted.</summary>
    public static void Recover(string folder)
    {
        if (!File.Exists(folder + Marker)) return;
        foreach (var name in names_)
            if (File.Exists(folder + name + New)) File.Move(folder + name + New, folder + name, true);
        File.Delete(folder + Marker);
    }
}

using System.Buffers;

namespace Server;

/// <summary>Hands out the files that the game downloads: items, tables and pictures, and nothing else.</summary>
public static class ResourceFiles
{
    static readonly string[] folders = ["Resource", "MasterData", "Banner", "Picture"];
    static readonly SearchValues<char> letters =
        SearchValues.Create("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_-.");

    /// <summary>
    /// The file of an address, or null. Only plain names reach the disk, so no address leaves the folder.
    /// </summary>
    public static string? Find(string path)
    {
        var names = path.Split('/');
        if (names.Length < 3 || names[0] != "" || !folders.Contains(names[1])) return null;
        if (names.Skip(1).Any(name => name.Length == 0 || name[0] == '.' || name.AsSpan().ContainsAnyExcept(letters)))
            return null;
        var file = Path.Combine([World.Folder, .. names.Skip(1)]);
        return File.Exists(file) ? file : null;
    }
}

namespace Formats;

/// <summary>
/// The folder that the resource server hands out, as the content builder leaves it: Resource/VERSION/Android,
/// MasterData/VERSION, Banner.
/// </summary>
public static class ResourceFolder
{
    /// <summary>Changes only when the form of the items does; new items are found by the hash of their list.</summary>
    public const string Version = "1.0";

    /// <summary>The version of the master data: the name of its folder, which changes with its bytes.</summary>
    public static string? MasterVersion(string folder) =>
        Directory.EnumerateDirectories(Path.Combine(folder, "MasterData"))
            .Where(version => File.Exists(Path.Combine(version, "MasterData.bin")))
            .Select(Path.GetFileName)
            .Single();
}

public static class PathSetting
{
    static string? path_;

    /// <summary>The folder of the player's data, with a "/" at its end.</summary>
    public static string DataPath => path_ ??= Engine.Storage.DataFolder + "/";
}

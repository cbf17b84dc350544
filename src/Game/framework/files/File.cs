using Engine;

namespace Qv;

/// <summary>
/// The game's folders, and whole files in one call. A file that can't be opened reads as null; a failed write is
/// logged.
/// </summary>
public static partial class File
{
    public static string DataPath => Storage.DataFolder + "/";

    /// <summary>Files that come with the game.</summary>
    public static string StreamAssetPath => Resources.Root + "/";

    public static string TempDataPath => Storage.CacheFolder + "/";

    public static bool Exist(string file) => global::System.IO.File.Exists(file);

    public static bool ExistDirectory(string folder) => Directory.Exists(folder);

    public static void Delete(string file)
    {
        if (Exist(file)) global::System.IO.File.Delete(file);
    }

    /// <summary>With everything in it.</summary>
    public static void DeleteDirectory(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, true);
    }

    public static byte[]? Read(string file) => Try(() => Storage.Read(file), "read", file);

    public static string? ReadText(string file) =>
        Read(file) is { } bytes ? global::System.Text.Encoding.UTF8.GetString(bytes) : null;

    /// <summary>Replaces the file and makes missing folders.</summary>
    public static void Write(string file, byte[] bytes) => Try(() =>
    {
        Storage.Write(file, bytes);
        return bytes;
    }, "write", file);

    /// <summary>Leaves a file alone that holds this text already.</summary>
    public static void WriteText(string file, string text)
    {
        if (ReadText(file) != text) Write(file, global::System.Text.Encoding.UTF8.GetBytes(text));
    }

    /// <summary>
    /// Makes the folder that a path names; what follows the last slash is a file name when it holds a dot.
    /// </summary>
    public static void CreateDirectory(string path)
    {
        int slash = path.LastIndexOf('/'), dot = path.LastIndexOf('.');
        if (dot > slash) path = path[..global::System.Math.Max(slash, 0)];
        if (path != "") Directory.CreateDirectory(path);
    }

    public static int GetSize(string file) => (int)new FileInfo(file).Length;

    public static DateTime GetTime(string file) => global::System.IO.File.GetLastWriteTime(file);

    public static void SetTime(string file, DateTime time) => global::System.IO.File.SetLastWriteTime(file, time);

    static byte[]? Try(Func<byte[]?> action, string verb, string file)
    {
        try
        {
            return action();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"can't {verb} {Path.GetFileName(file)}: {error.GetType().Name}");
            return null;
        }
    }
}

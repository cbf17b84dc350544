namespace Qvam;

/// <summary>Whole files of the asset manager.</summary>
public static class Storage
{
    /// <summary>Null when the file is missing or cannot be read: it then counts as not there.</summary>
    public static byte[]? Read(string path)
    {
        try
        {
            return Engine.Storage.Read(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Error($"assets: {fault.Message}");
            return null;
        }
    }

    /// <summary>Replaces the file whole; a failure is thrown.</summary>
    public static void Write(string path, byte[] bytes) => Engine.Storage.Write(path, bytes);

    public static void CreateDirectory(string path) => Directory.CreateDirectory(path);

    public static bool ExistDirectory(string path) => Directory.Exists(path);

    public static bool Exist(string path) => File.Exists(path);

    public static long GetSize(string path) => new FileInfo(path) is { Exists: true } file ? file.Length : 0;

    public static void Delete(string path) => File.Delete(path);

    public static void ClearReadOnlyDirectory(string path) => ClearReadOnly(new DirectoryInfo(path));

    public static void ClearReadOnlyFile(string path) => ClearReadOnly(new FileInfo(path));

    static void ClearReadOnly(FileSystemInfo place) => place.Attributes &= ~FileAttributes.ReadOnly;
}

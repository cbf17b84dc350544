using Engine;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server;

/// <summary>
/// Opens the database of the accounts, and falls back on its last good copy when it is damaged or gone.
/// </summary>
static class StoreFile
{
    const int SecondsForOthers = 10;

    /// <summary>What the database keeps beside its file; it belongs to that very file.</summary>
    static readonly string[] companions = ["-wal", "-shm", "-journal"];

    /// <summary>One server at a time: what is in its memory would not know of another one's changes.</summary>
    static readonly string[] setUp =
    [
        "PRAGMA locking_mode = EXCLUSIVE",
        "PRAGMA journal_mode = WAL",
        "PRAGMA synchronous = FULL",
        "CREATE TABLE IF NOT EXISTS account (number INTEGER PRIMARY KEY, transfer TEXT UNIQUE, state BLOB NOT NULL)",
        "CREATE TABLE IF NOT EXISTS login (key TEXT PRIMARY KEY, account INTEGER NOT NULL) WITHOUT ROWID",
        """
        CREATE TABLE IF NOT EXISTS reply (
            number INTEGER PRIMARY KEY AUTOINCREMENT, key TEXT UNIQUE NOT NULL,
            account INTEGER NOT NULL, bytes BLOB NOT NULL)
        """,
        "CREATE INDEX IF NOT EXISTS reply_account ON reply (account)",
        "CREATE TABLE IF NOT EXISTS store_order (id TEXT PRIMARY KEY, account INTEGER NOT NULL) WITHOUT ROWID",
    ];

    /// <summary>
    /// A file that is damaged, or behind its copy, is set aside. Without a copy an empty database takes its place.
    /// </summary>
    public static SqliteConnection Open(string path, out bool restored)
    {
        restored = false;
        var isThere = new FileInfo(path) is { Exists: true, Length: > 0 };
        // Of a file that can't be written the database says only "disk I/O error"; this names the cause.
        if (isThere) new FileStream(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite).Dispose();
        var (file, contents) = isThere ? TryOpen(path) : default;
        var copy = ContentsOf(LastGood.CopyOf(path));
        // Without its log the file is whole, and yet knows nothing of what had not been folded in.
        if (file != null && (copy == null || !contents!.IsBehind(copy))) return file;

        file?.Dispose();
        restored = copy != null;
        if (restored) return TakeCopy(path);
        SetAside(path);
        LastGood.SetAside(LastGood.CopyOf(path));
        MakePrivate(path);
        return OpenNew(path);
    }

    /// <summary>Sets the file aside, which must be closed, and opens its last good copy in its place.</summary>
    public static SqliteConnection TakeCopy(string path)
    {
        if (ContentsOf(LastGood.CopyOf(path)) == null) throw new IOException($"{path} has no good copy.");
        SetAside(path);
        LastGood.Restore(path);
        return OpenNew(path);
    }

    /// <summary>Replaces the last good copy whole, unless the database is damaged.</summary>
    /// <param name="snapshot">The database of a moment, in memory, so that no request has to wait.</param>
    public static void KeepCopy(SqliteConnection snapshot, string path)
    {
        if (StoreContents.Of(snapshot) == null) throw new InvalidDataException($"{path} is damaged.");
        var copy = LastGood.CopyOf(path);
        var beside = copy + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
        File.Delete(beside);
        MakePrivate(beside);
        using var command = new SqliteCommand("VACUUM INTO $1", snapshot);
        command.Parameters.AddWithValue("$1", beside);
        command.ExecuteNonQuery();
        using (var written = File.OpenWrite(beside)) Storage.FlushToDisk(written);
        File.Move(beside, copy, true);
    }

    /// <summary>
    /// Nothing when the file is damaged. Waits for a server that is about to end and still holds it.
    /// </summary>
    static (SqliteConnection? File, StoreContents? Contents) TryOpen(string path)
    {
        var file = Connect(path, SqliteOpenMode.ReadWriteCreate);
        try
        {
            file.Open();
            foreach (var step in setUp) Ask(file, step);
            if (StoreContents.Of(file) is { } contents) return (file, contents);
            Log.Info($"{path} is damaged");
        }
        catch (SqliteException fault) when (StoreContents.IsDamage(fault))
        {
            Log.Info($"{path}: {fault.Message}");
        }
        catch (SqliteException fault)
        {
            file.Dispose();
            var busy = fault.SqliteErrorCode == raw.SQLITE_BUSY;
            throw new IOException(busy ? $"{path} is in use by another server." : $"{path}: {fault.Message}", fault);
        }
        file.Dispose();
        return default;
    }

    /// <summary>Null when there is no copy that could take the place of the database.</summary>
    static StoreContents? ContentsOf(string copy)
    {
        if (!File.Exists(copy)) return null;
        using var file = Connect(copy, SqliteOpenMode.ReadOnly);
        try
        {
            file.Open();
            return StoreContents.Of(file);
        }
        catch (SqliteException fault)
        {
            Log.Info($"{copy}: {fault.Message}");
            return null;
        }
    }

    static void SetAside(string path)
    {
        foreach (var companion in companions) LastGood.SetAside(path + companion);
        LastGood.SetAside(path);
    }

    static SqliteConnection OpenNew(string path) =>
        TryOpen(path).File ?? throw new IOException($"{path} can't be made.");

    static SqliteConnection Connect(string path, SqliteOpenMode mode)
    {
        var settings = new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Mode = mode,
            Pooling = false,
            DefaultTimeout = SecondsForOthers,
        };
        return new(settings.ToString());
    }

    static object? Ask(SqliteConnection file, string sql)
    {
        using var command = new SqliteCommand(sql, file);
        return command.ExecuteScalar();
    }

    /// <summary>The kept replies name account ids: nobody but the player may read them.</summary>
    static void MakePrivate(string path)
    {
        if (OperatingSystem.IsWindows()) return;
        var options = new FileStreamOptions
        {
            Mode = FileMode.CreateNew,
            Access = FileAccess.Write,
            UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
        };
        new FileStream(path, options).Dispose();
    }
}

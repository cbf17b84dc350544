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

    /// <summary>A damaged file is set aside. Without a copy an empty database takes its place.</summary>
    public static SqliteConnection Open(string path, out bool restored)
    {
        restored = false;
        if (new FileInfo(path) is { Exists: true, Length: > 0 } && TryOpen(path) is { } sound) return sound;

        foreach (var companion in companions) LastGood.SetAside(path + companion);
        LastGood.SetAside(path);
        if (LastGood.Restore(path))
        {
            if (TryOpen(path) is { } copy)
            {
                restored = true;
                return copy;
            }
            LastGood.SetAside(path);
            LastGood.SetAside(LastGood.CopyOf(path));
        }
        MakePrivate(path);
        return TryOpen(path) ?? throw new IOException($"{path} can't be made.");
    }

    /// <summary>Replaces the last good copy whole. A failure costs only its renewal.</summary>
    public static void KeepCopy(SqliteConnection file)
    {
        var copy = LastGood.CopyOf(file.DataSource);
        var beside = copy + ".new";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Delete(beside);
            MakePrivate(beside);
            using var command = new SqliteCommand("VACUUM INTO $1", file);
            command.Parameters.AddWithValue("$1", beside);
            command.ExecuteNonQuery();
            using (var written = File.OpenWrite(beside)) Storage.FlushToDisk(written);
            File.Move(beside, copy, true);
        }
        catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"the copy of the accounts was not renewed: {fault.Message}");
        }
    }

    /// <summary>Null when the file is damaged. Waits for a server that is about to end and still holds it.</summary>
    static SqliteConnection? TryOpen(string path)
    {
        var settings = new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = SecondsForOthers,
        };
        var file = new SqliteConnection(settings.ToString());
        try
        {
            file.Open();
            foreach (var step in setUp) Ask(file, step);
            if (Ask(file, "PRAGMA quick_check") is "ok") return file;
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is not (raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB))
        {
            file.Dispose();
            var busy = fault.SqliteErrorCode == raw.SQLITE_BUSY;
            throw new IOException(busy ? $"{path} is in use by another server." : $"{path}: {fault.Message}", fault);
        }
        catch (SqliteException fault)
        {
            Log.Info($"{path}: {fault.Message}");
        }
        file.Dispose();
        return null;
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

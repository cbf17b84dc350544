using Engine;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server;

/// <summary>
/// Opens the database of the accounts, and falls back on its latest good copy when it is damaged or gone.
/// </summary>
static class StoreFile
{
    const int SecondsForOthers = 10;

    /// <summary>What the database keeps beside its file; it belongs to that very file.</summary>
    static readonly string[] companions = ["-wal", "-shm", "-journal"];

    /// <summary>One server at a time: what is in its memory would not know of another one's changes.</summary>
    static readonly string[] settings =
    [
        "PRAGMA locking_mode = EXCLUSIVE",
        "PRAGMA journal_mode = WAL",
        "PRAGMA synchronous = FULL",
    ];

    static readonly string[] tables =
    [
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
    /// A file that is damaged, or behind its copy, is set aside, and made anew from the copy and what the file still
    /// tells.
    /// </summary>
    public static SqliteConnection Open(string path, out bool restored)
    {
        restored = false;
        var isThere = new FileInfo(path) is { Exists: true, Length: > 0 };
        // Of a file that can't be written the database says only "disk I/O error"; this names the cause.
        if (isThere) new FileStream(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite).Dispose();
        var (file, contents) = isThere ? TryOpen(path) : default;
        if (FindGood(AnewOf(path)) != null)
        {
            // The last server ended just before it could put this in its place.
            file?.Dispose();
            PutInPlace(path);
            return Open(path, out restored);
        }
        // One that can't be opened today would else take the place of a newer database tomorrow.
        LastGood.SetAside(AnewOf(path));

        var copy = FindCopy(path);
        // Without its log the file is whole, and yet knows nothing of what had not been folded in.
        if (contents != null && (copy == null || !contents.IsBehind(copy.Contents))) return file!;

        var rescued = file == null ? [] : Rescue.NewerThan(copy?.Contents, file);
        try
        {
            MakeAnew(path, copy?.Path, rescued);
        }
        // Not when the disk is full: what was rescued would be lost, though it only needs room.
        catch (SqliteException fault) when (rescued.Count > 0
            && (fault.SqliteErrorCode == raw.SQLITE_CONSTRAINT || StoreContents.IsDamage(fault)))
        {
            Log.Info($"{path} can't be rescued: {fault.Message}");
            rescued.Clear();
            MakeAnew(path, copy?.Path, rescued);
        }
        restored = copy != null || rescued.Exists(change => change.Table == "account");
        file?.Dispose();
        PutInPlace(path);
        return OpenNew(path);
    }

    /// <summary>
    /// Makes the database anew, from a good copy and the changes since then. It lies beside the file until
    /// <see cref="PutInPlace"/>, so that whatever happens before has changed nothing.
    /// </summary>
    /// <param name="copy">Null to begin with an empty one.</param>
    public static void MakeAnew(string path, string? copy, IEnumerable<Change> changes)
    {
        var beside = path + ".new";
        File.Delete(beside);
        if (copy == null) MakePrivate(beside);
        else File.Copy(copy, beside);
        using (var file = Connect(beside, SqliteOpenMode.ReadWriteCreate))
        {
            file.Open();
            // Should the making fail, it begins again.
            Ask(file, "PRAGMA journal_mode = MEMORY");
            Ask(file, "BEGIN");
            foreach (var table in tables) Ask(file, table);
            foreach (var change in changes) Run(file, change);
            Ask(file, "COMMIT");
            if (StoreContents.Of(file) == null)
                throw new SqliteException($"{path} can't be made anew.", raw.SQLITE_CORRUPT);
        }
        Flush(beside);
        File.Move(beside, AnewOf(path), true);
    }

    /// <summary>
    /// Sets the file aside, which must be closed, and puts the one that was made anew in its place.
    /// </summary>
    public static void PutInPlace(string path)
    {
        SetAside(path);
        File.Move(AnewOf(path), path);
    }

    /// <summary>Opens a file that must be sound.</summary>
    public static SqliteConnection OpenNew(string path)
    {
        var (file, contents) = TryOpen(path);
        if (contents != null) return file!;
        file?.Dispose();
        throw new InvalidDataException($"{path} can't be made.");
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
        Flush(beside);
        LastGood.Replace(path, beside);
    }

    /// <summary>The latest copy that could take the place of the database.</summary>
    public static GoodCopy? FindCopy(string path) => FindGood(LastGood.CopiesOf(path));

    /// <summary>
    /// The first of the files that is good. Damaged ones are set aside, so that none is kept for a good one.
    /// </summary>
    static GoodCopy? FindGood(params string[] copies)
    {
        foreach (var copy in copies.Where(File.Exists))
            try
            {
                StoreContents? contents;
                using (var file = Connect(copy, SqliteOpenMode.ReadOnly))
                {
                    file.Open();
                    contents = StoreContents.Of(file);
                }
                if (contents != null) return new(copy, contents);
                Storage.Try(() => LastGood.SetAside(copy));
            }
            catch (SqliteException fault)
            {
                Log.Info($"{copy}: {fault.Message}");
            }
        return null;
    }

    static string AnewOf(string path) => path + ".anew";

    /// <summary>
    /// No contents when the file is damaged. Waits for a server that is about to end and still holds it.
    /// </summary>
    static (SqliteConnection File, StoreContents? Contents) TryOpen(string path)
    {
        var file = Connect(path, SqliteOpenMode.ReadWriteCreate);
        try
        {
            file.Open();
            foreach (var step in (string[])[.. settings, .. tables]) Ask(file, step);
            var contents = StoreContents.Of(file);
            if (contents == null) Log.Info($"{path} is damaged");
            return (file, contents);
        }
        catch (SqliteException fault) when (StoreContents.IsDamage(fault))
        {
            Log.Info($"{path}: {fault.Message}");
            return (file, null);
        }
        catch (SqliteException fault)
        {
            file.Dispose();
            var busy = fault.SqliteErrorCode == raw.SQLITE_BUSY;
            throw new IOException(busy ? $"{path} is in use by another server." : $"{path}: {fault.Message}", fault);
        }
    }

    /// <summary>The companions go first: what is left of the old log must not be taken for a new file's.</summary>
    static void SetAside(string path)
    {
        foreach (var companion in companions) LastGood.SetAside(path + companion);
        LastGood.SetAside(path);
    }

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

    static void Run(SqliteConnection file, Change change)
    {
        using var command = new SqliteCommand(change.Sql, file);
        for (var i = 0; i < change.Values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", change.Values[i] ?? DBNull.Value);
        command.ExecuteNonQuery();
    }

    static void Flush(string path)
    {
        using var written = File.OpenWrite(path);
        Storage.FlushToDisk(written);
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

    /// <summary>A copy that could take the place of the database.</summary>
    internal sealed record GoodCopy(string Path, StoreContents Contents);
}

using System.Text.Json;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server;

/// <summary>
/// The file that holds all accounts and the replies kept for repeats. Each save is one transaction, on the disk when it
/// returns.
/// </summary>
public sealed class Store : IDisposable
{
    const int SecondsForOthers = 10;

    /// <summary>One server at a time: what is in its memory would not know of another one's changes.</summary>
    static readonly string[] setUp =
    [
        "PRAGMA locking_mode = EXCLUSIVE",
        "PRAGMA journal_mode = WAL",
        "PRAGMA synchronous = FULL",
        "CREATE TABLE IF NOT EXISTS account (number INTEGER PRIMARY KEY, transfer TEXT UNIQUE, state BLOB NOT NULL)",
        "CREATE TABLE IF NOT EXISTS login (key TEXT PRIMARY KEY, account INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE IF NOT EXISTS reply (number INTEGER PRIMARY KEY AUTOINCREMENT, key TEXT UNIQUE NOT NULL, account INTEGER NOT NULL, bytes BLOB NOT NULL)",
        "CREATE INDEX IF NOT EXISTS reply_account ON reply (account)",
    ];

    readonly SqliteConnection file;
    readonly Dictionary<string, SqliteCommand> commands = [];

    /// <summary>A server that is about to end may still hold the file.</summary>
    public Store(string path)
    {
        MakePrivate(path);
        file = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = SecondsForOthers,
        }.ToString());
        try
        {
            file.Open();
            foreach (var step in setUp) Run(step);
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode == raw.SQLITE_BUSY)
        {
            file.Dispose();
            throw new IOException($"{path} is in use by another server.", fault);
        }
    }

    /// <summary>The kept replies name account ids: nobody but the player may read them.</summary>
    static void MakePrivate(string path)
    {
        if (OperatingSystem.IsWindows() || File.Exists(path)) return;
        new FileStream(path, new FileStreamOptions
        {
            Mode = FileMode.CreateNew,
            Access = FileAccess.Write,
            UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
        }).Dispose();
    }

    public long LastAccount() => One("SELECT max(number) FROM account") as long? ?? 0;

    public long? FindLogin(string key) => One("SELECT account FROM login WHERE key = $1", key) as long?;

    public long? FindTransfer(string code) => One("SELECT number FROM account WHERE transfer = $1", code) as long?;

    public Account? ReadAccount(long number) =>
        JsonSerializer.Deserialize(
            (byte[])One("SELECT state FROM account WHERE number = $1", number)!, StateJson.Default.Account);

    public List<Reply> ReadReplies(long account)
    {
        lock (file)
        {
            using var rows = Command("SELECT key, bytes FROM reply WHERE account = $1 ORDER BY number", account)
                .ExecuteReader();
            var replies = new List<Reply>();
            while (rows.Read()) replies.Add(new Reply(rows.GetString(0), rows.GetFieldValue<byte[]>(1)));
            return replies;
        }
    }

    /// <summary>The accounts as they are now, and a new reply in place of an old one.</summary>
    public void Save(IEnumerable<Account> accounts, long asked, Reply? reply, Reply? old)
    {
        var states = accounts.Select(account =>
            (account, JsonSerializer.SerializeToUtf8Bytes(account, StateJson.Default.Account)))
            .ToArray();
        lock (file)
        {
            Run("BEGIN IMMEDIATE");
            try
            {
                foreach (var (account, state) in states)
                {
                    Run("INSERT INTO account VALUES ($1, $2, $3) "
                        + "ON CONFLICT (number) DO UPDATE SET transfer = $2, state = $3",
                        account.Number, account.Transfer?.Code, state);
                    Run("INSERT INTO login VALUES ($1, $2) ON CONFLICT DO NOTHING", account.Login, account.Number);
                }
                if (old != null) Run("DELETE FROM reply WHERE key = $1", old.Key);
                if (reply != null)
                    Run("INSERT INTO reply (key, account, bytes) VALUES ($1, $2, $3)", reply.Key, asked, reply.Bytes);
                Run("COMMIT");
            }
            catch
            {
                // Some failures have ended the transaction already.
                if (raw.sqlite3_get_autocommit(file.Handle) == 0) Run("ROLLBACK");
                throw;
            }
        }
    }

    public void Dispose()
    {
        lock (file)
        {
            foreach (var command in commands.Values) command.Dispose();
            file.Dispose();
        }
    }

    object? One(string sql, params object?[] values)
    {
        lock (file) return Command(sql, values).ExecuteScalar();
    }

    void Run(string sql, params object?[] values) => Command(sql, values).ExecuteNonQuery();

    /// <summary>Prepared once; the values stand for $1, $2 and so on.</summary>
    SqliteCommand Command(string sql, params object?[] values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            commands[sql] = command = file.CreateCommand();
            command.CommandText = sql;
            for (var i = 1; i <= values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"${i}" });
        }
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}

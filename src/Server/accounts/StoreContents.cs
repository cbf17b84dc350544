using System.Text.Json;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server;

/// <summary>
/// What a good database holds. It is good when every account's state and every login can be read and belong together;
/// there is no weaker test, neither for the database itself nor for its copy.
/// </summary>
/// <param name="Accounts">How many there are. None is ever deleted.</param>
/// <param name="LastReply">The number of the last stored reply. It only grows, and so tells an older database.</param>
sealed record StoreContents(long Accounts, long LastReply)
{
    /// <summary>Rows that no good database has. A reply that can't be read would shut its account out.</summary>
    static readonly string[] faults =
    [
        "SELECT 1 FROM account WHERE typeof(number) <> 'integer' OR typeof(state) <> 'blob'",
        "SELECT 1 FROM login WHERE account NOT IN (SELECT number FROM account)",
        """
        SELECT 1 FROM reply WHERE typeof(number) <> 'integer' OR typeof(account) <> 'integer'
            OR typeof(key) <> 'text' OR typeof(bytes) <> 'blob'
        """,
        "SELECT 1 FROM store_order WHERE typeof(id) <> 'text' OR typeof(account) <> 'integer'",
    ];

    /// <summary>Null when the database is damaged.</summary>
    public static StoreContents? Of(SqliteConnection file)
    {
        try
        {
            if (One(file, "PRAGMA integrity_check") is not "ok") return null;
            if (Array.Exists(faults, rows => One(file, rows) != null)) return null;
            var accounts = CountGood(file);
            return accounts is { } count ? new(count, LastReplyOf(file)) : null;
        }
        catch (Exception fault) when (IsDamage(fault))
        {
            return null;
        }
    }

    public static long LastReplyOf(SqliteConnection file) =>
        One(file, "SELECT seq FROM sqlite_sequence WHERE name = 'reply'") as long? ?? 0;

    /// <summary>
    /// The fault comes from the bytes of the file, or from a sector that can't be read; not from a full disk, a missing
    /// right or another program.
    /// </summary>
    public static bool IsDamage(Exception fault) =>
        fault is JsonException or InvalidCastException
            or SqliteException { SqliteErrorCode: raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB or raw.SQLITE_ERROR }
            or SqliteException { SqliteExtendedErrorCode: raw.SQLITE_IOERR_READ or raw.SQLITE_IOERR_SHORT_READ };

    public static bool IsDiskFull(Exception fault) => fault is SqliteException { SqliteErrorCode: raw.SQLITE_FULL };

    /// <summary>
    /// The value of a column that always holds one. The reader's own methods tell of a missing one as of a mistake in
    /// the program.
    /// </summary>
    public static T Get<T>(SqliteDataReader row, int column) =>
        row.GetValue(column) is T value ? value : throw new InvalidCastException($"{row.GetName(column)} is missing.");

    public bool IsBehind(StoreContents other) => Accounts < other.Accounts || LastReply < other.LastReply;

    /// <summary>Null when an account is not as it was written.</summary>
    static long? CountGood(SqliteConnection file)
    {
        using var command = new SqliteCommand("SELECT number, transfer, state FROM account", file);
        using var rows = command.ExecuteReader();
        var count = 0L;
        for (; rows.Read(); count++)
        {
            var account = StoredState.Read(Get<byte[]>(rows, 2));
            if (account?.Number != Get<long>(rows, 0)) return null;
            if (account.Transfer?.Code != rows.GetValue(1) as string) return null;
            var login = One(file, "SELECT account FROM login WHERE key = $1", account.Login ?? "");
            if (login is not long number || number != account.Number) return null;
        }
        return count;
    }

    static object? One(SqliteConnection file, string sql, string? value = null)
    {
        using var command = new SqliteCommand(sql, file);
        if (value != null) command.Parameters.AddWithValue("$1", value);
        return command.ExecuteScalar();
    }
}

using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Reads what a damaged database still tells. Its log holds all that was saved since the last good copy, and is seldom
/// what was damaged.
/// </summary>
static class Rescue
{
    /// <summary>What the copy lacks, as far as it can be read; without a copy all that can be read.</summary>
    public static List<Change> NewerThan(StoreContents? copy, SqliteConnection damaged)
    {
        var changes = new List<Change>();
        // Without its log the file may be older than the copy.
        if (copy != null && Try(() => StoreContents.LastReplyOf(damaged)) < copy.LastReply) return changes;
        var lastAccount = Try(() => Read(damaged, "SELECT max(number) FROM account", Get<long>)[0]);
        for (var account = Accounts.GuestsNumber; account <= lastAccount; account++)
            changes.AddRange(Try(() => ChangesOf(account, damaged)) ?? []);
        return changes;
    }

    /// <summary>An account and its replies: only together do they let a repeated request act once.</summary>
    static List<Change> ChangesOf(long number, SqliteConnection damaged)
    {
        var changes = new List<Change> { new("reply", number, "DELETE FROM reply WHERE account = $1", number) };
        // The index may be what is damaged, and would then leave some out without a word.
        changes.AddRange(Read(
            damaged, "SELECT key, bytes FROM reply NOT INDEXED WHERE account = $1 ORDER BY number",
            row => Change.Of(Reply.Read(row), number), number));
        if (number == Accounts.GuestsNumber) return changes;

        var states = Read(
            damaged, "SELECT state FROM account WHERE number = $1", row => StoredState.Read(Get<byte[]>(row)), number);
        if (states is not [{ } account]) return [];
        changes.AddRange(Change.Of(account));
        changes.AddRange(Read(
            damaged, "SELECT id FROM store_order WHERE account = $1",
            row => Change.Order(Get<string>(row), number), number));
        return changes;
    }

    static T Get<T>(SqliteDataReader row) => StoreContents.Get<T>(row, 0);

    static List<T> Read<T>(SqliteConnection file, string sql, Func<SqliteDataReader, T> read, long? account = null)
    {
        using var command = new SqliteCommand(sql, file);
        if (account != null) command.Parameters.AddWithValue("$1", account);
        using var rows = command.ExecuteReader();
        var all = new List<T>();
        while (rows.Read()) all.Add(read(rows));
        return all;
    }

    /// <summary>The default value when the part of the file that it needs is damaged.</summary>
    static T? Try<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception fault) when (StoreContents.IsDamage(fault))
        {
            return default;
        }
    }
}

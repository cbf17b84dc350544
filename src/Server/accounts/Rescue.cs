using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Reads what a damaged database still tells. Its log holds all that was saved since the last good copy, and is seldom
/// what was damaged.
/// </summary>
sealed class Rescue
{
    /// <summary>
    /// Accounts are numbered without gaps. After so many that can't be read, the last number is damage itself.
    /// </summary>
    const int LongestGap = 10_000;

    readonly StoreContents? copy;
    readonly SqliteConnection damaged;

    /// <summary>
    /// The numbers of all replies by their account. The index could leave some out without a word, so it is asked only
    /// when the table can't be read to its end; then this is null.
    /// </summary>
    readonly ILookup<long, long>? replies;

    Rescue(StoreContents? copy, SqliteConnection damaged)
    {
        this.copy = copy;
        this.damaged = damaged;
        replies = Try(() => Read(
            "SELECT account, number FROM reply NOT INDEXED ORDER BY number",
            row => (Account: Get<long>(row), Number: StoreContents.Get<long>(row, 1)))
            .ToLookup(row => row.Account, row => row.Number));
    }

    /// <summary>What the copy lacks, as far as it can be read; without a copy all that can be read.</summary>
    public static List<Change> NewerThan(StoreContents? copy, SqliteConnection damaged) =>
        // Without its log the file may be older than the copy.
        copy != null && Try(() => StoreContents.LastReplyOf(damaged)) < copy.LastReply
            ? []
            : new Rescue(copy, damaged).Changes();

    List<Change> Changes()
    {
        var changes = new List<Change>();
        var last = Try(() => Read("SELECT max(number) FROM account", Get<long>)[0]);
        var gap = 0;
        for (var account = Accounts.GuestsNumber; account <= last && gap < LongestGap; account++)
        {
            var found = Try(() => ChangesOf(account)) ?? [];
            gap = found.Count > 0 ? 0 : gap + 1;
            changes.AddRange(found);
        }
        return changes;
    }

    /// <summary>
    /// An account, its replies and its orders: only together do they let a repeated request act once. When some can't
    /// be read, the account of the copy is the better one; without one there, the account alone.
    /// </summary>
    List<Change> ChangesOf(long number)
    {
        var changes = new List<Change> { new("reply", number, "DELETE FROM reply WHERE account = $1", number) };
        Add(() => RepliesOf(number).ConvertAll(reply => Change.Of(reply, number)));
        if (number == Accounts.GuestsNumber) return changes;

        var states = Read(
            "SELECT state FROM account WHERE number = $1", row => StoredState.Read(Get<byte[]>(row)), number);
        if (states is not [{ } account]) return [];
        changes.AddRange(Change.Of(account));
        Add(() => Read(
            "SELECT id FROM store_order WHERE account = $1", row => Change.Order(Get<string>(row), number), number));
        return changes;

        void Add(Func<List<Change>> read) => changes.AddRange(number <= copy?.Accounts ? read() : Try(read) ?? []);
    }

    List<Reply> RepliesOf(long account) => replies == null
        ? Read("SELECT key, bytes FROM reply WHERE account = $1 ORDER BY number", Reply.Read, account)
        : [.. replies[account].SelectMany(number =>
            Read("SELECT key, bytes FROM reply WHERE number = $1", Reply.Read, number))];

    static T Get<T>(SqliteDataReader row) => StoreContents.Get<T>(row, 0);

    List<T> Read<T>(string sql, Func<SqliteDataReader, T> read, long? number = null)
    {
        using var command = new SqliteCommand(sql, damaged);
        if (number != null) command.Parameters.AddWithValue("$1", number);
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

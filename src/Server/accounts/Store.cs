using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server;

/// <summary>
/// The database of all accounts, of the replies kept for repeats and of the store's orders that were granted. Each save
/// is one transaction, on the disk when it returns.
/// </summary>
public sealed class Store : IDisposable
{
    /// <summary>The most that a damaged file can cost is what was played in this time.</summary>
    const int SecondsBetweenCopies = 10;

    readonly string path;

    /// <summary>Held by whoever uses the database.</summary>
    readonly Lock gate = new();
    readonly Dictionary<string, SqliteCommand> commands = [];
    readonly RecentChanges recent = new();
    readonly PeriodicTimer copyTimes;
    readonly Task copies;
    readonly Lock copying = new();
    SqliteConnection file;

    /// <summary>Why the database must be mended before it is used again; else null.</summary>
    Exception? damage;

    /// <summary>The database was made anew, but could not be opened yet.</summary>
    bool isMadeAnew;

    /// <summary>Something was saved that the last good copy doesn't hold.</summary>
    volatile bool changed = true;

    /// <summary>There is a last good copy that holds an account.</summary>
    volatile bool copied;

    /// <summary>The last good copy is renewed at each start and end, and soon after every change.</summary>
    public Store(string path, TimeSpan? betweenCopies = null)
    {
        this.path = path;
        file = StoreFile.Open(path, out var restored);
        Restored = restored;
        KeepCopy();
        copyTimes = new(betweenCopies ?? TimeSpan.FromSeconds(SecondsBetweenCopies));
        copies = Task.Run(KeepCopies);
    }

    /// <summary>The file was damaged or gone, and its last good copy has taken its place.</summary>
    public bool Restored { get; }

    public long LastAccount() => One("SELECT max(number) FROM account") as long? ?? 0;

    public long? FindLogin(string key) => One("SELECT account FROM login WHERE key = $1", key) as long?;

    public long? FindTransfer(string code) => One("SELECT number FROM account WHERE transfer = $1", code) as long?;

    public bool HasOrder(string order) => One("SELECT account FROM store_order WHERE id = $1", order) != null;

    public Account? ReadAccount(long number) => Mending(() =>
        One("SELECT state FROM account WHERE number = $1", number) is byte[] state
            ? StoredState.Read(state) ?? throw new JsonException("The state is not as it was written.")
            : throw new InvalidCastException("The state is missing."));

    public List<Reply> ReadReplies(long account) => Mending(() =>
    {
        using var rows = Command("SELECT key, bytes FROM reply WHERE account = $1 ORDER BY number", account)
            .ExecuteReader();
        var replies = new List<Reply>();
        while (rows.Read()) replies.Add(Reply.Read(rows));
        return replies;
    });

    /// <summary>Writes the accounts, and replaces an old stored reply by a new one.</summary>
    /// <param name="order">A store order that is granted. The save fails if another one has taken it.</param>
    public void Save(IEnumerable<Account> accounts, long asked, Reply? reply, Reply? old, string? order = null)
    {
        var changes = accounts.SelectMany(Change.Of).ToList();
        var hasAccount = changes.Count > 0;
        if (order != null) changes.Add(Change.Order(order, asked));
        if (old != null) changes.Add(new("reply", old.Key, "DELETE FROM reply WHERE key = $1", old.Key));
        if (reply != null) changes.Add(Change.Of(reply, asked));
        lock (gate)
        {
            if (order != null && HasOrder(order)) throw new InvalidOperationException($"{order} is granted already.");
            Mending(() => Commit(changes));
            recent.Add(changes);
            changed = true;
        }
        // A new player's account and a paid pack don't rely on a single file even for a moment.
        if (hasAccount && (!copied || order != null)) KeepCopy();
    }

    public void Dispose()
    {
        copyTimes.Dispose();
        copies.Wait();
        KeepCopy();
        lock (gate) Close();
    }

    bool Commit(IEnumerable<Change> changes)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            foreach (var change in changes) Run(change.Sql, change.Values);
            Run("COMMIT");
            return true;
        }
        catch
        {
            // Some failures have ended the transaction already.
            if (raw.sqlite3_get_autocommit(file.Handle) == 0) Run("ROLLBACK");
            throw;
        }
    }

    /// <summary>Uses the database. When it proves damaged, that is mended first.</summary>
    T Mending<T>(Func<T> use)
    {
        lock (gate)
        {
            if (damage != null) Mend(damage);
            try
            {
                return use();
            }
            catch (Exception fault) when (StoreContents.IsDamage(fault))
            {
                Mend(fault);
                return use();
            }
        }
    }

    /// <summary>
    /// Makes the database anew from its last good copy and what was saved since. Should that fail, as on a full disk,
    /// the request fails too, so that nothing is promised that can't be kept, and the next one tries again.
    /// </summary>
    void Mend(Exception fault)
    {
        if (damage == null) Log.Info($"{path} was damaged while it was in use, and is made anew: {fault.Message}");
        damage = fault;
        changed = true;
        if (!isMadeAnew)
        {
            // Replies that were replaced since are not written again, and yet the copy must not seem to be the newer
            // one.
            var ahead = new Change("sqlite_sequence", "reply",
                "UPDATE sqlite_sequence SET seq = seq + $1 WHERE name = 'reply'", recent.Last);
            var copy = StoreFile.FindCopy(path) ?? throw new IOException($"{path} has no good copy.");
            // Between an older copy and what was saved since the last one, the file is all that tells.
            var between = copy.Path == LastGood.CopyOf(path) ? [] : Rescue.NewerThan(copy.Contents, file);
            StoreFile.MakeAnew(path, copy.Path, [.. between, .. recent.All, ahead]);
            Close();
            StoreFile.PutInPlace(path);
            isMadeAnew = true;
        }
        try
        {
            file = StoreFile.OpenNew(path);
        }
        catch (InvalidDataException)
        {
            isMadeAnew = false;
            throw;
        }
        isMadeAnew = false;
        damage = null;
    }

    void Close()
    {
        foreach (var command in commands.Values) command.Dispose();
        commands.Clear();
        file.Dispose();
    }

    async Task KeepCopies()
    {
        while (await copyTimes.WaitForNextTickAsync()) KeepCopy();
    }

    /// <summary>
    /// Folds the log into the file, so that a damaged log costs little too, and renews the copy. Requests wait only
    /// for the first and for a snapshot in memory. A failure is tried again the next time.
    /// </summary>
    void KeepCopy()
    {
        lock (copying)
        {
            try
            {
                if (!changed || LastAccount() == 0) return;
                copied = true;
                try
                {
                    CopySnapshot();
                }
                catch (InvalidDataException fault)
                {
                    lock (gate) Mend(fault);
                    CopySnapshot();
                }
            }
            catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException
                or InvalidDataException)
            {
                changed = true;
                Log.Error($"the copy of the accounts was not renewed: {fault.Message}");
            }
        }
    }

    void CopySnapshot()
    {
        using var snapshot = new SqliteConnection("Data Source=:memory:");
        snapshot.Open();
        var last = Mending(() =>
        {
            changed = false;
            Run("PRAGMA wal_checkpoint");
            file.BackupDatabase(snapshot);
            return recent.Last;
        });
        StoreFile.KeepCopy(snapshot, path);
        lock (gate) recent.Forget(last);
    }

    object? One(string sql, params object?[] values) => Mending(() => Command(sql, values).ExecuteScalar());

    void Run(string sql, params object?[] values) => Command(sql, values).ExecuteNonQuery();

    /// <summary>Returns the prepared statement with its parameters set; they are named $1, $2 and so on.</summary>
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

using System.Runtime.InteropServices;

namespace Server;

/// <summary>
/// What was saved since the last good copy of the database: with both, a database that proves damaged can be made anew.
/// Of each row only the last change is kept.
/// </summary>
sealed class RecentChanges
{
    readonly Dictionary<(string Table, object Key), Row> rows = [];

    /// <summary>The number of the last change.</summary>
    public long Last { get; private set; }

    /// <summary>In their order.</summary>
    public Change[] All => [.. rows.Values.OrderBy(row => row.Number).Select(row => row.Change)];

    public void Add(IEnumerable<Change> changes)
    {
        foreach (var change in changes)
        {
            ref var row = ref CollectionsMarshal.GetValueRefOrAddDefault(rows, (change.Table, change.Key), out _);
            row ??= new();
            row.Set(++Last, change);
        }
    }

    /// <summary>Forgets the changes up to a number: a good copy holds them.</summary>
    public void Forget(long last)
    {
        foreach (var (key, row) in rows)
            if (row.Number <= last) rows.Remove(key);
    }

    /// <summary>
    /// Copies an account's next state over the last one. To keep each new array for seconds would cost the collector of
    /// memory a tenth of the server's time.
    /// </summary>
    sealed class Row
    {
        Change change = null!;
        byte[]? blob;
        int length;

        public long Number { get; private set; }

        public Change Change =>
            blob == null ? change : change with { Values = [.. change.Values[..^1], blob[..length]] };

        public void Set(long number, Change next)
        {
            Number = number;
            change = next;
            if (next.Values[^1] is not byte[] bytes)
            {
                blob = null;
                return;
            }
            length = bytes.Length;
            if (blob?.Length >= length) bytes.CopyTo(blob, 0);
            else blob = bytes;
            next.Values[^1] = null;
        }
    }
}

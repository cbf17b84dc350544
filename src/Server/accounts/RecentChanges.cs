namespace Server;

/// <summary>A statement that writes or deletes one row. Run again, it changes nothing more.</summary>
sealed record Change(string Table, object Key, string Sql, params object?[] Values);

/// <summary>
/// What was saved since the last good copy of the database: with both, a database that proves damaged can be made anew.
/// Of each row only the last change is kept.
/// </summary>
sealed class RecentChanges
{
    readonly Dictionary<(string Table, object Key), (long Number, Change Change)> rows = [];

    /// <summary>The number of the last change.</summary>
    public long Last { get; private set; }

    /// <summary>In their order.</summary>
    public Change[] All => [.. rows.Values.OrderBy(row => row.Number).Select(row => row.Change)];

    public void Add(IEnumerable<Change> changes)
    {
        foreach (var change in changes) rows[(change.Table, change.Key)] = (++Last, change);
    }

    /// <summary>Forgets the changes up to a number: a good copy holds them.</summary>
    public void Forget(long last)
    {
        foreach (var (key, row) in rows)
            if (row.Number <= last) rows.Remove(key);
    }
}

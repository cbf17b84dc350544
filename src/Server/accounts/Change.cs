namespace Server;

/// <summary>
/// A statement that writes or deletes one row. Run again, it changes nothing more. A blob is its last value.
/// </summary>
sealed record Change(string Table, object Key, string Sql, params object?[] Values)
{
    /// <summary>The account's own row, and those of its ids.</summary>
    public static IEnumerable<Change> Of(Account account)
    {
        yield return new("account", account.Number, """
            INSERT INTO account (number, transfer, state) VALUES ($1, $2, $3)
            ON CONFLICT (number) DO UPDATE SET transfer = $2, state = $3
            """, account.Number, account.Transfer?.Code, StoredState.Write(account));
        foreach (var login in account.Transfer?.Ids.Prepend(account.Login) ?? [account.Login])
            yield return new("login", login!, "INSERT INTO login VALUES ($1, $2) ON CONFLICT DO NOTHING",
                login, account.Number);
    }

    public static Change Of(Reply reply, long account) => new("reply", reply.Key,
        "INSERT OR REPLACE INTO reply (key, account, bytes) VALUES ($1, $2, $3)", reply.Key, account, reply.Bytes);

    /// <summary>The order of the store has been granted to the account.</summary>
    public static Change Order(string order, long account) =>
        new("store_order", order, "INSERT OR IGNORE INTO store_order VALUES ($1, $2)", order, account);
}

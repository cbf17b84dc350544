using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>A reply that is kept for repeats of its request.</summary>
public sealed record Reply(string Key, byte[] Bytes)
{
    /// <summary>From a row of its key and bytes.</summary>
    public static Reply Read(SqliteDataReader row) =>
        new(StoreContents.Get<string>(row, 0), StoreContents.Get<byte[]>(row, 1));
}

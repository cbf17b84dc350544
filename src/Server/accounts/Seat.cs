namespace Server;

/// <summary>An account's entry in the cache, and its lock: whoever holds it may read and change the account.</summary>
public sealed class Seat(long number, int keeps)
{
    public long Number => number;

    /// <summary>How many replies are kept for repeats.</summary>
    public int Keeps => keeps;

    /// <summary>Null until it is read from the file, and always for guests.</summary>
    public Account? Account { get; set; }

    /// <summary>The latest replies, oldest first; null until they are read from the file.</summary>
    public List<Reply>? Replies { get; set; }

    public byte[]? Find(string key) => Replies?.Find(reply => reply.Key == key)?.Bytes;

    /// <summary>Drops the cached state; the next use reads it from the database again.</summary>
    public void Forget()
    {
        Account = null;
        Replies = null;
    }
}

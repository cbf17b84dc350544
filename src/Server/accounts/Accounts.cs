using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Threading;

namespace Server;

/// <summary>
/// Finds accounts by their id and caches those in play. The database always holds the last state that was answered.
/// </summary>
public sealed class Accounts(Store store)
{
    /// <summary>Under it the replies to those who have no account are kept; accounts begin with 1.</summary>
    public const long GuestsNumber = 0;

    const int RepliesOfAnAccount = 8, RepliesOfGuests = 1000;

    readonly ConcurrentDictionary<long, Seat> seats = new();
    readonly ConcurrentDictionary<string, long> logins = new();
    long last = store.LastAccount();

    /// <summary>For requests that belong to no account.</summary>
    public Seat Guests { get; } = new(GuestsNumber, RepliesOfGuests);

    /// <summary>The hash under which an id is stored. The id itself is a credential, and is never stored.</summary>
    public static string KeyOf(string hash) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(hash)));

    /// <summary>Finds an account by its current or a former id; null for an unknown one.</summary>
    public Seat? Find(string hash)
    {
        var key = KeyOf(hash);
        if (logins.TryGetValue(key, out var known)) return At(known);
        // While another request is written to the disk, the file makes everybody wait.
        if (store.FindLogin(key) is not { } found) return null;
        return At(logins[key] = found);
    }

    public Seat? FindTransfer(string code) => store.FindTransfer(code) is { } found ? At(found) : null;

    /// <summary>The store's order has been granted, to whichever account.</summary>
    public bool HasOrder(string order) => store.HasOrder(order);

    /// <summary>Makes an empty account, which is saved with the turn that asked for it.</summary>
    public Seat Add()
    {
        var number = Interlocked.Increment(ref last);
        return seats[number] = new Seat(number, RepliesOfAnAccount)
        {
            Account = new Account { Number = number },
            Replies = [],
        };
    }

    public void Load(Seat seat)
    {
        if (seat.Replies != null) return;
        if (seat != Guests) seat.Account = store.ReadAccount(seat.Number);
        seat.Replies = store.ReadReplies(seat.Number);
    }

    /// <summary>Saves the accounts, the reply and a granted store order in one transaction.</summary>
    public void Save(IReadOnlyCollection<Seat> changed, Seat asked, Reply? reply, string? order = null)
    {
        var replies = asked.Replies!;
        var old = reply != null && replies.Count >= asked.Keeps ? replies[0] : null;
        store.Save(changed.Select(seat => seat.Account).OfType<Account>(), asked.Number, reply, old, order);
        if (old != null) replies.RemoveAt(0);
        if (reply != null) replies.Add(reply);
    }

    Seat At(long number) => seats.GetOrAdd(number, static number => new Seat(number, RepliesOfAnAccount));
}

using System.Threading;

namespace Server;

/// <summary>The context of one request: the caller's account, the time, and the transaction.</summary>
public sealed class Turn(Accounts accounts, Seat seat, Request request, DateTime now) : IDisposable
{
    readonly List<Seat> others = [];
    readonly SortedDictionary<int, CommonChallengeResultData> progress = [];
    string? storeOrder;

    /// <summary>Null for operations that anybody may ask for.</summary>
    public Account Account => seat.Account!;

    /// <summary>The same moment for all of the operation, cut to the second.</summary>
    public DateTime Now => now;

    /// <summary>The same in universal time, for what is stored and must not depend on the clock on the wall.</summary>
    public DateTime Moment { get; } = now.ToUniversalTime();

    public Accounts Accounts => accounts;

    public Request Request => request;

    /// <summary>The challenge rows that this request changed; null when there are none.</summary>
    public CommonChallengeResultData[]? Progress => progress.Count == 0 ? null : [.. progress.Values];

    public void Moved(CommonChallengeResultData challenge) => progress[challenge.cid] = challenge;

    /// <summary>Locks a second account until the turn ends, and saves it in the same transaction.</summary>
    public Account Open(Seat other)
    {
        Monitor.Enter(other);
        others.Add(other);
        accounts.Load(other);
        return other.Account!;
    }

    /// <summary>Marks an order of the store as granted with this turn; false when any account has had it.</summary>
    public bool TakeOrder(string order)
    {
        if (accounts.HasOrder(order)) return false;
        storeOrder = order;
        return true;
    }

    /// <summary>Commits the changes so far in one transaction, together with the reply.</summary>
    public void Save(Reply? reply = null) => accounts.Save([seat, .. others], seat, reply, storeOrder);

    /// <summary>Rolls back everything since the last save.</summary>
    public void Forget()
    {
        seat.Forget();
        others.ForEach(other => other.Forget());
    }

    public void Dispose() => others.ForEach(Monitor.Exit);
}

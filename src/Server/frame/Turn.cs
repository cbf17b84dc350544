using System.Threading;

namespace Server;

/// <summary>One operation at work: the account that asked for it, the time, and what changes with it.</summary>
public sealed class Turn(Accounts accounts, Seat seat, Request request, DateTime now) : IDisposable
{
    readonly List<Seat> others = [];
    readonly SortedDictionary<int, CommonChallengeResultData> progress = [];

    /// <summary>Null for operations that anybody may ask for.</summary>
    public Account Account => seat.Account!;

    /// <summary>The same moment for all of the operation, cut to the second.</summary>
    public DateTime Now => now;

    public Accounts Accounts => accounts;

    public Request Request => request;

    /// <summary>The challenges that the operation moved, complete; null when none.</summary>
    public CommonChallengeResultData[]? Progress => progress.Count == 0 ? null : [.. progress.Values];

    public void Moved(CommonChallengeResultData challenge) => progress[challenge.cid] = challenge;

    /// <summary>Another account that takes part; nobody else gets at it until the turn ends.</summary>
    public Account Open(Seat other)
    {
        Monitor.Enter(other);
        others.Add(other);
        accounts.Load(other);
        return other.Account!;
    }

    /// <summary>Keeps what has changed so far, with the reply that tells of it. All or nothing.</summary>
    public void Save(Reply? reply = null) => accounts.Save([seat, .. others], seat, reply);

    /// <summary>Drops everything since the last save.</summary>
    public void Forget()
    {
        seat.Forget();
        others.ForEach(other => other.Forget());
    }

    public void Dispose() => others.ForEach(Monitor.Exit);
}

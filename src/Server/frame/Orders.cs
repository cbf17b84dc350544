using Engine;

namespace Server;

/// <summary>
/// Commands on the server's standard input, one a line. Only the process that started the server can give them.
/// </summary>
public sealed class Orders(Accounts accounts)
{
    /// <summary>The beginning of the paths whose next reply is to be lost; null for none.</summary>
    string? losing;

    /// <summary>The message of the maintenance for which the server is closed; null while it is open.</summary>
    public static string? Closed { get; private set; }

    /// <summary>The only version of the game that may play.</summary>
    public static string Version { get; private set; } = Qv.Define.VERSION;

    /// <summary>Runs one command. Returns an error message, or "" on success.</summary>
    public string Take(string line)
    {
        var words = line.Split(' ', 2);
        var rest = words.Length > 1 ? words[1] : "";
        switch (words[0])
        {
            case "clock" when double.TryParse(rest, out var seconds):
                Clock.Offset += TimeSpan.FromSeconds(seconds);
                break;
            case "time" when DateTime.TryParse(rest, out var time): Clock.Stopped = time; break;
            case "seed" when int.TryParse(rest, out var seed): Lots.Seed(seed); break;
            case "close": Closed = rest; break;
            case "open": Closed = null; break;
            case "version": Version = rest; break;
            case "lose": losing = rest; break;
            case "deliver": losing = null; break;
            case "present": return Present(rest);
            default:
                return "orders: clock SECONDS, time TIME, seed N, close MESSAGE, open, version VERSION, "
                    + "lose PATH, deliver, present ACCOUNT KIND ID COUNT MESSAGE";
        }
        return "";
    }

    /// <summary>True once after the order "lose": the operation has acted, but its reply is not to arrive.</summary>
    public bool LosesReplyOf(Operation operation)
    {
        if (losing is not { } path || operation.Reads || !operation.Path.StartsWith(path, StringComparison.Ordinal))
            return false;
        losing = null;
        return true;
    }

    string Present(string order)
    {
        if (order.Split(' ', 5) is not [var hash, var kind, var id, var count, var text]
            || !Enum.TryParse<Id.ITEM_TYPES>(kind, out var type)
            || !int.TryParse(id, out var row)
            || !int.TryParse(count, out var quantity))
            return "that is no present";
        if (accounts.Find(hash) is not { } seat) return "there is no such account";
        lock (seat)
        {
            accounts.Load(seat);
            Presents.Send(seat.Account!, type, row, quantity, text, Clock.Now);
            accounts.Save([seat], seat, null);
        }
        return "";
    }
}

using Server;

namespace PlayHost;

/// <summary>The one server process that all games of a test process play against. It answers debug requests.</summary>
static class SharedServer
{
    static LocalServer? server;
    static Uri address = null!;

    /// <summary>The time at which its clock stands.</summary>
    static string? time;

    static SharedServer() => AppDomain.CurrentDomain.ProcessExit += (_, _) =>
    {
        server?.Dispose();
        Directory.Delete(Root, true);
    };

    /// <summary>Holds the data folders of the server and of all devices; deleted when the process ends.</summary>
    public static string Root { get; } = Directory.CreateTempSubdirectory("tavelin-").FullName;

    public static string Address => address.ToString();

    /// <summary>
    /// Starts it unless it runs; after <see cref="Kill"/> at the same address, with the same accounts.
    /// </summary>
    public static void Start()
    {
        server ??= new(Path.Combine(Root, "server"), "--port", (address?.Port ?? 0).ToString(), "--debug");
        address = new(server.Address);
    }

    public static void Kill()
    {
        server!.Kill();
        server.Dispose();
        server = null;
        time = null;
    }

    public static void Tell(string order) => server!.Tell(order);

    public static void SetTime(DateTime now)
    {
        if (server == null || Rule.Text(now) == time) return;
        time = Rule.Text(now);
        Tell($"time {time}");
    }
}

using System.Text.Json;
using Engine;
using Formats;

namespace Server.Tests;

/// <summary>
/// A server in this process, with a clock that stands until Clock.Offset moves it. Without a folder its accounts are
/// temporary.
/// </summary>
sealed class TestServer : IDisposable
{
    readonly Config before = Config.Current;
    readonly GameServer server;
    readonly string ownFolder = null!;

    public TestServer(string? folder = null, bool debug = true)
    {
        World.Load();
        Clock.Stopped = GameHost.FirstDay;
        Lots.Seed(1);
        server = new GameServer(folder ?? (ownFolder = Directory.CreateTempSubdirectory("server-tests-").FullName), debug: debug);
    }

    public string Address => server.Address;

    /// <summary>All that the server holds of an account, as it would be stored.</summary>
    public string StateOf(string hash) => JsonSerializer.Serialize(AccountOf(hash), StateJson.Default.Account);

    public Account? AccountOf(string hash)
    {
        var seat = server.Accounts.Find(hash);
        server.Accounts.Load(seat!);
        return seat!.Account;
    }

    public void Tell(string order) => Assert.Equal("", server.Orders.Take(order));

    public Player NewPlayer() => new(Address);

    public void Dispose()
    {
        Clock.Offset = default;
        server.Dispose();
        Config.Current = before;
        if (ownFolder != null) Directory.Delete(ownFolder, true);
    }
}

using Engine;
using Formats;

namespace Server.Tests;

/// <summary>A server in this process, whose clock can be moved. Its accounts go with it, unless they are in a given folder.</summary>
sealed class TestServer : IDisposable
{
    readonly Config before = Config.Current;
    readonly GameServer server;
    readonly string ownFolder;

    public TestServer(string folder = null)
    {
        World.Load();
        server = new GameServer(folder ?? (ownFolder = Directory.CreateTempSubdirectory("server-tests-").FullName));
    }

    public string Address => server.Address;

    public Player NewPlayer() => new(Address);

    public void Dispose()
    {
        Clock.Offset = default;
        server.Dispose();
        Config.Current = before;
        if (ownFolder != null) Directory.Delete(ownFolder, true);
    }
}

using Engine;
using Formats;

namespace Server.Tests;

/// <summary>A server in this process with accounts of its own. Its clock can be moved.</summary>
sealed class TestServer : IDisposable
{
    readonly Config before = Config.Current;
    readonly GameServer server;

    public TestServer()
    {
        World.Load();
        server = new GameServer(Folder);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("server-tests-").FullName;

    public string Address => server.Address;

    public Player NewPlayer() => new(Address);

    public void Dispose()
    {
        Clock.Offset = default;
        server.Dispose();
        Config.Current = before;
        Directory.Delete(Folder, true);
    }
}

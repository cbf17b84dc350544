using System.Threading;
using Qvam;

namespace Game.Tests.Assets;

/// <summary>Items come one after the other, and none counts as installed that is not on the disk.</summary>
public sealed class InstallTests
{
    readonly AssetServer server = new();

    public InstallTests()
    {
        for (var i = 0; i < 20; i++) server.Add(i % 2, i / 2, $"item{i:00}", $"contents of {i}");
        server.Publish();
    }

    [Fact]
    public void AfterAnAbortOnlyWhatOthersWaitForComes()
    {
        using var host = new AssetHost(server);
        using var stopped = new ManualResetEventSlim();
        server.Answer = (_, body) =>
        {
            stopped.Wait();
            return body;
        };
        var load = Downloader.Create();
        load.Start();
        host.Until(() => load.Pos == 20 && host.Fetched != "");
        var wanted = Installer.InstallAsync(1, 4);
        load.Abort();
        stopped.Set();
        host.Until(() => !Installer.Installing);
        Assert.Equal(("item00 item09", false), (host.Fetched, wanted!.Loading));
        Assert.Equal("contents of 19", host.Text(1, 9));
    }

    [Fact]
    public void AKilledInstallGoesOnWithTheRest()
    {
        using var host = new AssetHost(server);
        var stopped = new ManualResetEventSlim();
        server.Answer = (path, body) =>
        {
            if (path.Contains("item11")) stopped.Wait();
            return body;
        };
        Downloader.Create().Start();
        host.Until(() => Installer.Check(1, 4));
        host.Kill();
        stopped.Set();
        server.Answer = (_, body) => body;
        host.Start().InstallAll();
        Assert.Equal("item11 item13 item15 item17 item19", host.Fetched);
        Assert.Equal("contents of 19", host.Text(1, 9));
    }

    [Theory]
    [InlineData("gone", "the server answered 404")]
    [InlineData("long", "item04 has 30 bytes instead of 29")]
    [InlineData("short", "item04 has 28 bytes instead of 29")]
    public void AWrongAnswerIsFetchedAgainInItsPlace(string fault, string error)
    {
        using var host = new AssetHost(server);
        server.Answer = (path, body) =>
            !path.Contains("item04") ? body : fault == "gone" ? null : fault == "long" ? [.. body, 0] : body[..^1];
        var load = Downloader.Create();
        Assert.Equal((20, 0f), (load.Count, load.Progress));
        load.Start();
        Assert.Equal(error, host.Error());
        Assert.False(Installer.Check(0, 2));
        Assert.True(Installer.Installing);
        server.Answer = (_, body) => body;
        host.Retry().Until(() => load.Done && !Installer.Installing);
        Assert.True(Installer.Installed);
        Assert.StartsWith("item00 item02 item04 item04 item06", host.Fetched);
        Assert.Equal("contents of 4", host.Text(0, 2));
        Assert.True(Downloader.Create() is { Done: true, Count: 0, Progress: 1 });
    }

    [Fact]
    public void AFullDiskLosesNothing()
    {
        using var host = new AssetHost(server);
        // Nothing can be written where a folder stands.
        File.Move(host.DataFile, host.DataFile + ".away");
        Directory.CreateDirectory(host.DataFile);
        var request = Installer.InstallAsync(0, 3);
        Assert.Same(request, Installer.InstallAsync(0, 3));
        host.Error();
        Assert.False(Installer.Check(0, 3));
        Directory.Delete(host.DataFile);
        File.Move(host.DataFile + ".away", host.DataFile);
        host.Retry().Until(() => !request!.Loading);
        Assert.Null(Installer.InstallAsync(0, 3));
        Assert.Equal(("item06", "contents of 6"), (host.Fetched, host.Text(0, 3)));
    }

    [Fact]
    public void AContainerCanBeCopied()
    {
        using var host = new AssetHost(server);
        host.InstallAll().Kill();
        var folder = Path.GetDirectoryName(Path.GetDirectoryName(host.DataFile));
        var copy = Installer.InstallFromDirectory(folder!, folder + "/copy");
        host.Until(() => !copy.KeepWaiting);
        Assert.Equal((null, false), (copy.Error, Installer.Installing));
        Assert.Equal(File.ReadAllBytes(host.DataFile), File.ReadAllBytes(folder + "/copy/data/" + Setting.DATA_FILE));
    }

    [Theory]
    [InlineData(0, "AAAAAAAAAAA")]
    [InlineData(1, "BAAAAAAAAAA")]
    [InlineData(ulong.MaxValue, "__________P")]
    public void AddressesNameTheVersionOfAnItem(ulong hash, string text) => Assert.Equal(text, UlongEx.GetString(hash));
}

/*
 * Runs the real loading of the master data against a local file server, from the request to the
 * finished tables. The constructor readies texts, windows, the loader and the server settings, and
 * Packed builds the file that FileServer hands out. A test calls MasterData.Init, which returns
 * before the tables are there, and then lets the host step frames until MasterData.Ready. Server,
 * settings and tables are shared static state or open resources, so Dispose takes them down after
 * each test.
 */
using System.IO.Compression;
using System.Text;
using Game.Tests.Framework;
using Game.Tests.Ui;
using Popup;

namespace Game.Tests.Data;

/// <summary>The way of the master data from the resource server into the tables.</summary>
public sealed class LoadingTests : IDisposable
{
    readonly FrameworkHost host = new(192, 108);
    readonly FileServer server = new() { File = Packed(World.File(file => file.Items = [new() { id = 5, name = "水" }])) };
    /// <summary>
    /// Counts the calls of the loader's error callback, which the constructor passes in.
    /// </summary>
    int errors;

    public LoadingTests()
    {
        UserText.Init();
        Popup.System.Init();
        Qvam.Loader.Init("", Path.Combine(Path.GetTempPath(), "loading"), () => errors++);
        ServerSetting.Create();
        ServerSetting.ProjectManagerSet("http://127.0.0.1/", "http://127.0.0.1/", server.Address);
        // This number becomes a folder in the requested path, as in /MasterData/7/MasterData.bin.
        ServerSetting.MasterData = "7";
        ServerSetting.SetUpRerource();
    }

    public void Dispose()
    {
        MasterData.OnDestroy();
        Popup.System.OnDestroy();
        ServerSetting.Destroy();
        server.Dispose();
        host.Dispose();
    }

    static byte[] Packed(MasterData.MasterDatas file)
    {
        using var packed = new MemoryStream();
        // The inner using closes the gzip stream before the bytes are taken. Without that its last
        // block and trailer would be missing from the array.
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest)) gzip.Write(Encoding.UTF8.GetBytes(RecordJson.Write(file)));
        var bytes = packed.ToArray();
        // Convert changes the array in place, so it must come after packing and before the return.
        SecretCode.Convert(bytes);
        return bytes;
    }

    [Fact]
    public void EveryStartFetchesTheTables()
    {
        MasterData.Init();
        Assert.False(MasterData.Ready);
        host.Until(() => MasterData.Ready);
        Assert.Equal("水", MasterData.Item[5].name);

        MasterData.OnDestroy();
        Assert.Null(MasterData.Item);
        // The second start gets another file, which shows that the tables are fetched again and
        // not kept from the first.
        server.File = ContentTests.MasterDataFile();
        MasterData.Init();
        Assert.False(MasterData.Ready);
        host.Until(() => MasterData.Ready);
        Assert.NotEqual("水", MasterData.Item!.Values.FirstOrDefault()?.name);
        Assert.NotEqual(0, MasterData.Chara.Count);
        Assert.Equal(["/MasterData/7/MasterData.bin", "/MasterData/7/MasterData.bin"], server.Paths);
    }

    [Fact]
    public void ALostServerIsAskedAgainAfterTheWindow()
    {
        server.Stop();
        MasterData.Init();
        host.Until(() => errors == 1).Step(20);
        Assert.Equal(1, errors); // nothing is asked while the window is open
        server.Start();
        Qvam.Loader.RetryError();
        host.Until(() => MasterData.Ready);
        // The first attempt met a stopped server and left no path behind, so one path is the retry
        // alone.
        Assert.Single(server.Paths);
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("cut")]
    [InlineData("no file")]
    [InlineData("twice the same id")]
    [InlineData("no table")]
    public void ADamagedFileShowsAWindowAndIsFetchedAgain(string damage)
    {
        var whole = server.File;
        server.File = damage switch
        {
            "damaged" => [.. whole[..^900], (byte)~whole[^900], .. whole[^899..]],
            "cut" => whole[..^100],
            "no file" => [],
            "twice the same id" => Packed(World.File(file => file.Items = [new() { id = 5 }, new() { id = 5 }])),
            _ => Packed(World.File(file => file.Items = null!)),
        };
        MasterData.Init();
        host.Until(() => Popup.System.Current != null);
        Assert.Equal((UserText.WEB_NORMAL_ERROR_TEXT, false), (((OneWindow)Popup.System.Current!).Text, MasterData.Ready));
        // The sound file must be in place before the window is answered, because the answer starts
        // the next request.
        server.File = whole;
        host.Answer();
        host.Until(() => MasterData.Ready);
        Assert.Equal((2, "水"), (server.Paths.Count, MasterData.Item[5].name));
    }

    [Fact]
    public void ARestartDropsALoadOnItsWay()
    {
        MasterData.Init();
        host.Until(() => server.Paths.Count == 1);
        // The request has reached the server but the tables aren't ready. Its late answer must not
        // fill them after the end.
        MasterData.OnDestroy();
        host.Step(30);
        Assert.False(MasterData.Ready);
        MasterData.Init();
        // A second Init while the first is under way must still end in usable tables.
        MasterData.Init();
        host.Until(() => MasterData.Ready);
        Assert.Equal("水", MasterData.Item[5].name);
    }
}

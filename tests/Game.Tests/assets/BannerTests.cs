/*
 * Follows a banner from a test server through the game's loader to the stored file. The
 * constructor points the settings at that server, which answers with a small PNG for every path
 * under Banner/. Tests then count requests through host.Fetched to tell whether a picture came
 * from the disk or the server.
 */
using Formats;
using SkiaSharp;

namespace Game.Tests.Assets;

/// <summary>Banner pictures come from the server once, and never leave their folder.</summary>
public sealed class BannerTests : IDisposable
{
    static readonly byte[] Png = new SKBitmap(3, 2).Encode(SKEncodedImageFormat.Png, 100).ToArray();

    readonly AssetServer server = new AssetServer().Publish();
    readonly AssetHost host;

    public BannerTests()
    {
        // Other paths keep their own body, because the manager needs its list to start.
        server.Answer = (path, body) => path.StartsWith("Banner/", StringComparison.Ordinal) ? Png : body;
        host = new(server);
        Engine.Storage.DataFolder = Path.GetTempPath();
        Config.Current = Config.Current.At(server.Address + "/");
        ServerSetting.Create();
        ServerSetting.ResourceEnv = ServerSetting.ResourceEnvironment.S3_DEV;
        ServerSetting.SetUp();
    }

    /// <summary>
    /// The host disposes of the server when it ends, so that is not done here.
    /// </summary>
    public void Dispose()
    {
        ServerSetting.Destroy();
        host.Dispose();
    }

    BannerTex Load(string commit)
    {
        // Forgets the picture in memory, so that the load has to turn to the stored file or the
        // server.
        global::Loader.Banner.Clear("news.png");
        var banner = global::Loader.Banner.LoadAsync("news.png", commit);
        host.Until(() => banner.Ready && !global::Loader.System.Loading);
        return banner;
    }

    [Fact]
    public void ACurrentFileIsNotFetchedAgain()
    {
        // Two loads of the same commit make one request; the changed commit below makes the
        // second.
        Assert.Equal((3, 2), ((int)Load("v1").Tex.W, (int)Load("v1").Tex.H));
        Assert.Equal("news.png", host.Fetched);
        Load("v2");
        Assert.Equal("news.png news.png", host.Fetched);
        // The stored picture is broken: it is fetched again, without a window.
        File.WriteAllText(BannerManager.PathOf("news.png")!, "");
        Load("v2");
        Assert.Equal("news.png news.png news.png", host.Fetched);
        Assert.Empty(host.Errors);

        // A new version of the picture in memory is noted for the next scene.
        global::Loader.Banner.LoadAsync("news.png", "v3");
        // Load is not used here, so v2 is still in memory. Nothing waits either: the mark must be
        // set within the call.
        Assert.True(BannerManager.GetData("news.png") is { CommitId: "v3", IsLatest: false });
    }

    [Fact]
    public void WhatIsNoPictureIsAnError()
    {
        server.Answer = (_, _) => [1, 2, 3];
        var banner = global::Loader.Banner.LoadAsync("news.png", "v1");
        Assert.Equal("data error (news.png)", host.Error());
        // The good answer must be in place before Retry asks again; the same banner object then
        // becomes ready.
        server.Answer = (_, _) => Png;
        host.Retry().Until(() => banner.Ready);
    }

    [Theory]
    [InlineData("../news.png")]
    [InlineData("..")]
    [InlineData("a\\b")]
    [InlineData("")]
    public void ANameThatLeavesTheFolderIsRefused(string name)
    {
        // A refused name is ready at once, so nobody waits for it, and no request is made.
        Assert.True(global::Loader.Banner.LoadAsync(name, "v1").Ready);
        Assert.Equal("", host.Fetched);
    }
}

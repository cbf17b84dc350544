using System.Text;
using Engine;
using Formats;
using TestHost;
using static ServerSetting;

namespace Game.Tests.Net;

public sealed class ServerSettingTests : IDisposable
{
    readonly Config before = Config.Current;
    readonly EngineHost game = new();

    public ServerSettingTests()
    {
        Config.Current = Config.Parse("test", Encoding.UTF8.GetBytes("""
            {
              "apiBodyKey": "01234567890123456789012345678901", "listKey": "1", "masterSeed": 1, "masterStep": 1, "figureFolder": "F",
              "storeKey": "abcdefghijklmnopqrstuvwxyz012345",
              "urls": {
                "projectManager": "https://boot/",
                "api": ["https://api0/", "https://api1/", "https://api2/", "http://api3/"],
                "web": ["https://web0/", "https://web1/", "https://web2/", "http://web3/"],
                "resource": ["", "https://staging", "https://develop", "http://own", ""]
              }
            }
            """));
        Create();
        ServerSetting.MasterData = "m7";
    }

    public void Dispose()
    {
        Destroy();
        Config.Current = before;
        game.Dispose();
    }

    [Theory]
    [InlineData(ResourceEnvironment.S3, "/Resource/1.0", "/MasterData/m7/", "/Banner/")]
    [InlineData(ResourceEnvironment.S3_STG, "https://staging/Resource/1.0", "https://staging/MasterData/m7/", "https://staging/Banner/")]
    [InlineData(ResourceEnvironment.S3_DEV, "https://develop/Resource/1.0", "https://develop/MasterData/m7/", "https://develop/Banner/")]
    [InlineData(ResourceEnvironment.QUORV_DEV, "http://own/1.0", "https://develop/MasterData/m7/", "https://develop/Banner/")]
    [InlineData(ResourceEnvironment.LOCAL, null, null, "https://develop/Banner/")]
    public void ResourcesHaveAnAddressInEachEnvironment(ResourceEnvironment environment, string resources, string tables, string banners)
    {
        ResourceEnv = environment;
        SetUp();
        tables ??= Path.Combine(Path.GetDirectoryName(Resources.Root)!, "MasterData") + "/";
        Assert.Equal((resources, tables, banners), (ResourceUrl, MasterDataUrl, BannerUrl));
    }

    [Fact]
    public void TheBootstrapServiceNamesTheAddressesOfProduction()
    {
        Assert.Equal(("https://boot/", "https://api0/", "https://web0/"), (ProjectManagerUrl, ApiUrl, WebUrl));
        ProjectManagerSet("https://a/", "https://w/", "https://r");
        Assert.Equal(("https://a/", "https://w/", "/Banner/"), (ApiUrl, WebUrl, BannerUrl));
        SetUpRerource();
        Assert.Equal(("https://a/", "https://r/Resource/1.0", "https://r/MasterData/m7/"), (ApiUrl, ResourceUrl, MasterDataUrl));
        ServerEnv = ServerEnvironment.PERSONAL;
        SetUp();
        Assert.Equal(("http://api3/", "http://web3/"), (ApiUrl, WebUrl));
    }
}

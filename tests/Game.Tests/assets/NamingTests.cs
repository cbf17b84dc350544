using Formats;

namespace Game.Tests.Assets;

public sealed class NamingTests
{
    [Fact]
    public void PicturesFallBackToOneThatExists()
    {
        using var host = new AssetHost(new AssetServer().Add(1, 0, "CharacterIconTex/Chara1001_01", "icon").Publish());
        Assert.Equal("CharacterIconTex/Chara1001_01", ResourcePath.CharaIcon(1001, 1));
        Assert.Equal("CharacterIconTex/Chara000", ResourcePath.CharaIcon(1001, 2));
        Assert.Equal("EcBanner/Ec_1001", ResourcePath.CharaToEcBanner(7));
        var figures = Config.Current.FigureFolder;
        Assert.Equal($"{figures}/Home/Chara_1016_02", ResourcePath.CharaToHomePrefab(1016, 2));
        Assert.Equal(ResourcePath.CharaToHomePrefab(1016, 2), ResourcePath.CharaToScriptPrefab("1016_02"));
        Assert.Equal($"{figures}/Board/Chara_5_123", ResourcePath.CharaToBoardPrefab(5, 123));
    }
}

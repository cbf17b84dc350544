using Engine;
using Game.Tests.Framework;

namespace Game.Tests.Data;

/// <summary>What the content builder made, read by the game.</summary>
public class ContentTests
{
    static string Server => Path.Combine(Path.GetDirectoryName(Resources.Root), "server");

    [Fact]
    public void TheBuiltTablesLoad()
    {
        var file = Directory.GetFiles(Path.Combine(Server, "MasterData"), MasterData.MASTER_DATA_FILE, SearchOption.AllDirectories).MaxBy(File.GetLastWriteTimeUtc);
        MasterData.Build(MasterData.Unpack(File.ReadAllBytes(file)));
        Assert.True(MasterData.Ready);
        Assert.Null(MasterData.Datas);
        Assert.All(Enum.GetValues<Id.CONSTANTS>().Where(id => id >= 0), id => Assert.True(MasterData.Constants.ContainsKey((int)id)));
        Assert.All(Enum.GetValues<Id.SYSTEM_TEXT>().Where(id => id >= 0), id => Assert.True(MasterData.TextSystem.ContainsKey((int)id)));
    }

    [Fact]
    public void ThePackagedTextsLoad()
    {
        using var host = new FrameworkHost(192, 108);
        UserText.Init();
        PkgConstants.Init();
        Assert.All(Enum.GetValues<Id.USER_TEXT>().Where(id => id >= 0 && !$"{id}".EndsWith("_URL")), id => Assert.NotEqual("", UserText.Get(id)));
        Assert.All(Enum.GetValues<Id.PKG_CONSTANTS>().Where(id => id >= 0), id => Assert.True(PkgConstants.Get(id) > 0));
    }
}

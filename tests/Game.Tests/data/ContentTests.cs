using Engine;
using Game.Tests.Framework;

namespace Game.Tests.Data;

/// <summary>What the content builder made, read by the game.</summary>
public class ContentTests
{
    /// <summary>The newest master data file of the resource server's folder.</summary>
    public static byte[] MasterDataFile() => File.ReadAllBytes(Directory.GetFiles(
        Path.Combine(Path.GetDirectoryName(Resources.Root)!, "server", "MasterData"), MasterData.MASTER_DATA_FILE,
        SearchOption.AllDirectories)
        .MaxBy(File.GetLastWriteTimeUtc)!);

    [Fact]
    public void TheBuiltTablesLoad()
    {
        MasterData.Build(MasterData.Unpack(MasterDataFile()));
        Assert.True(MasterData.Ready);
        Assert.Null(MasterData.Datas);
        Assert.All(Enum.GetValues<Id.CONSTANTS>().Where(id => id >= 0), id => Assert.True(MasterData.Constants.ContainsKey((int)id)));
        Assert.All(Enum.GetValues<Id.SYSTEM_TEXT>().Where(id => id >= 0), id => Assert.True(MasterData.TextSystem.ContainsKey((int)id)));
    }

    /// <summary>A misspelt column would be read as empty without a word.</summary>
    [Fact]
    public void TheGameKnowsEveryColumnOfTheTables()
    {
        var tables = Path.Combine(Path.GetDirectoryName(Resources.Root)!, "..", "..", "content", "table");
        foreach (var path in Directory.GetFiles(tables, "*.tsv"))
        {
            var rows = typeof(MasterData.MasterDatas).GetField(Path.GetFileNameWithoutExtension(path));
            Assert.True(rows != null, $"no table takes {path}");
            var heads = File.ReadLines(path)
                .First()
                .Split('\t')
                .Select(head => head.Split(':'))
                .Where(head => head[1] is not ("key" or "note"));
            var row = rows.FieldType.GetElementType()!;
            Assert.All(heads, head => Assert.True(row.GetField(head[0]) != null, $"{path}: {head[0]}"));
        }
    }

    [Fact]
    public void ThePackagedTextsLoad()
    {
        using var host = new FrameworkHost(192, 108);
        UserText.Init();
        PkgConstants.Init();
        Assert.All(Enum.GetValues<Id.USER_TEXT>().Where(id => id >= 0 && !$"{id}".EndsWith("_URL")),
            id => Assert.NotEqual("", UserText.Get(id)));
        Assert.All(Enum.GetValues<Id.PKG_CONSTANTS>().Where(id => id >= 0), id => Assert.True(PkgConstants.Get(id) > 0));
    }
}

using System.IO.Compression;
using System.Text.Json;
using Content.Tables;

namespace ContentTests;

/// <summary>The real tables, whole and with one planted fault at a time.</summary>
public class TableTests
{
    static TestProject RealTables() => new TestProject().Copy("content/ids.txt", "content/enums.txt", "content/table", "content/text");

    [Fact]
    public void TheMasterDataFileHoldsEveryTable()
    {
        using var project = RealTables();
        Assert.Empty(project.Build(new MasterDataStep()));
        var file = File.ReadAllBytes(Directory.GetFiles(project.Result("server/MasterData"), "*", SearchOption.AllDirectories).Single());
        SecretCode.Revert(file, file);
        using var json = JsonDocument.Parse(new GZipStream(new MemoryStream(file), CompressionMode.Decompress));
        Assert.Equal(73, json.RootElement.EnumerateObject().Count());
        Assert.True(json.RootElement.TryGetProperty("CollectionPlace", out _));
        Assert.False(json.RootElement.TryGetProperty("UserText", out _));
        var shape = json.RootElement.GetProperty("Range")[5];
        Assert.Equal((6, -1), (shape.GetProperty("id").GetInt32(), shape.GetProperty("points")[2].GetProperty("x").GetInt32()));
    }

    /// <summary>File, a piece of it, what takes its place, and the fault that must be named.</summary>
    public static TheoryData<string, string, string, string> Faults => new()
    {
        { "table/Chara.tsv", "\tRED\t", "\tPINK\t", "Chara.tsv(2) cell: element: ELEMENT has no member \"PINK\"" },
        { "table/Sake.tsv", "\n1\t", "\n1\t99", "Sake.tsv(2) cell: icon: Icon has no row" },
        { "table/Icon.tsv", "FoodsIconTex/Foods0001", "FoodsIconTex/Nothing", "cell: icon: there is no asset \"FoodsIconTex/Nothing\" in Atlas" },
        { "table/Element.tsv", "\n2\t", "\n1\t", "Element.tsv(3) cell: id: 1 is given twice" },
        { "table/ExpChara.tsv", "\n20\t", "\n21\t", "ExpChara.tsv(1) rule: id: a row for 20 is missing" },
        { "table/ExpChara.tsv", "\n3\t", "\n3\t-", "ExpChara.tsv(4) rule: exp: is no more than" },
        { "table/UniqueSkillParam.tsv", "\n4\t\t2\t2", "\n4\t\t2\t3", "UniqueSkill.tsv(3) rule: id: UniqueSkillParam has no row for 2 with lv 2" },
        { "table/UniqueSkill.tsv", "{3}", "{9}", "UniqueSkill.tsv(2) rule: text" },
        { "table/TextSystem.tsv", "{0}/{1}", "{0}/{2}", "TextSystem.tsv(7) rule: ja: the game fills 2 places" },
        { "table/TextSystem.tsv", "勝利", "", "TextSystem.tsv(3) rule: ja: there is no text" },
        { "text/UserText.tsv", "{0} MB", "{1} MB", "UserText.tsv(21) rule: ja" },
        { "table/EventSchedule.tsv", "2020-01-01", "2020-1-1", "EventSchedule.tsv(2) rule: start_at" },
        { "table/Challenges.tsv", "\tField", "\tMoon", "Challenges.tsv(2) rule: function_value: \"Moon\" is none of" },
        { "table/Shop.tsv", "\tMATERIAL\t1", "\tMATERIAL\t77", "Shop.tsv(2) rule: item_id: MATERIAL 77 does not exist in Material" },
        { "table/Terrain.tsv", "0 0 0", "0 0", "Terrain.tsv(2) rule: data: holds 16 numbers" },
        { "table/RankMaterial.tsv", "\tBLUE\t", "\tRED\t", "RankMaterial.tsv(2) rule: element_id: the group 1 has no row for 2" },
        { "table/Constants.tsv", "SAKE_SOUL_ITEM_ID\t1", "SAKE_SOUL_ITEM_ID\t99", "rule: value: Items has no row 99" },
        { "table/Constants.tsv", "DECK_ARMS_MAX\t3", "DECK_ARMS_MAX\t4", "rule: value: DECK_ARMS_MAX 4 lies outside 1..3" },
        { "table/Quest.tsv", "rank_mag:float=1", "rank_mag:float", "Quest.tsv(2) rule: rank_mag: " },
        { "table/Element.tsv", "id:int", "id", "Element.tsv(1) column: \"id\" is no column" },
        { "table/Element.tsv", "紅", "紅\tmore", "Element.tsv(2) row: 3 cells are more than the 2 columns" },
        { "table/rules.txt", "Chara max_rank 1..", "Chara max_rank one", "rules.txt" },
    };

    [Theory, MemberData(nameof(Faults))]
    public void APlantedFaultIsFound(string file, string before, string after, string expected)
    {
        using var project = RealTables();
        project.Edit("content/" + file, before, after);
        Assert.Contains(project.Build(new MasterDataStep()), error => error.Contains(expected, StringComparison.Ordinal));
    }

    [Fact]
    public void TwoCharactersThatDifferOnlyInTheirNameAreRefused()
    {
        using var project = RealTables();
        var path = Path.Combine(project.Root, "content/table/Chara.tsv");
        var lines = File.ReadAllLines(path).ToList();
        lines.Add("1099\tだれか" + lines[1]["1001\tさくらほのか".Length..]);
        File.WriteAllLines(path, lines);
        Assert.Contains(project.Build(new MasterDataStep()), error => error.StartsWith("content/table/Chara.tsv(5) rule: id: differs from line 2 only in", StringComparison.Ordinal));
    }

    /// <summary>Wherever a source is cut or damaged, the fault has a file, a line and a reason.</summary>
    [Fact]
    public void ADamagedSourceNeverStopsTheBuilder()
    {
        var random = new Random(3);
        using var project = RealTables();
        foreach (var path in new[] { "content/ids.txt", "content/enums.txt", "content/table/rules.txt", "content/table/Chara.tsv", "content/table/Constants.tsv", "content/table/Range.tsv" })
        {
            var sound = File.ReadAllBytes(Path.Combine(project.Root, path));
            for (var i = 0; i < 12; i++)
            {
                var damaged = i % 2 == 0 ? sound[..random.Next(sound.Length)] : [.. sound];
                if (damaged.Length == sound.Length)
                    damaged[random.Next(sound.Length)] = (byte)random.Next(256);
                project.Write(path, damaged);
                Assert.All(project.Build(new MasterDataStep(), new Content.Ids.IdStep()), error => Assert.Matches(@"^content/[\w/]+\.(txt|tsv)\(\d+\) \w+: .", error));
            }
            project.Write(path, sound);
        }
    }
}

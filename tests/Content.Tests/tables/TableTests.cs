/*
 * Runs the table checks on copies of the real tables and on small tables written for one case, and
 * compares the faults they report. RealTables gives each test its own project, so a planted fault
 * never touches the real files. The fault tests change a cell through Plant, replace a piece of a
 * file or add a row, build once and look for the expected message. A message has the form
 * path(line) kind: reason, and the line numbers that Plant and the row test work out must agree
 * with it.
 */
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
        // Single also demands that the folder tree holds exactly one file, whose name the test
        // needn't know.
        var file = File.ReadAllBytes(Directory.GetFiles(project.Result("server/MasterData"), "*", SearchOption.AllDirectories).Single());
        // The file is reverted in place and is gzip only after that, so this has to happen before
        // it is unpacked and parsed.
        SecretCode.Revert(file, file);
        using var json = JsonDocument.Parse(new GZipStream(new MemoryStream(file), CompressionMode.Decompress));
        // The count has to be changed here whenever a table is added to the data or removed.
        // UserText is checked by the same step but isn't part of the file, as the line below the
        // next shows.
        Assert.Equal(73, json.RootElement.EnumerateObject().Count());
        Assert.True(json.RootElement.TryGetProperty("CollectionPlace", out _));
        Assert.False(json.RootElement.TryGetProperty("UserText", out _));
        // Index 5 is the sixth row, which has id 6. Its third point has a negative x, so this also
        // proves that nested lists and signs survive.
        var shape = json.RootElement.GetProperty("Range")[5];
        Assert.Equal((6, -1), (shape.GetProperty("id").GetInt32(), shape.GetProperty("points")[2].GetProperty("x").GetInt32()));
    }

    /// <summary>
    /// Table, row, column, a wrong cell (null: the row is gone), and the fault that must be named. Without a row the
    /// fault stands in line 1.
    /// </summary>
    public static TheoryData<string, int, string, string, string> Faults => new()
    {
        { "Chara", 1001, "element", "PINK", "cell: element: ELEMENT has no member \"PINK\"" },
        { "Sake", 1, "icon", "99", "cell: icon: Icon has no row \"99\"" },
        { "Icon", 101, "icon", "MaterialTex/Nothing", "cell: icon: there is no asset \"MaterialTex/Nothing\" in Atlas" },
        { "Element", 2, "id", "1", "cell: id: 1 is given twice" },
        { "ExpChara", 20, "exp", "1", "rule: exp: is no more than" },
        { "UniqueSkill", 11, "text", "{9}", "rule: text: the game fills 9 places" },
        { "TextSystem", 1006, "ja", "{0}/{2}", "rule: ja: the game fills 2 places" },
        { "TextSystem", 1003, "ja", " ", "rule: ja: there is no text" },
        { "UserText", 19, "ja", "{1} MB", "rule: ja: the game fills 1 places" },
        { "EventSchedule", 1, "start_at", "2020-1-1 00:00:00", "rule: start_at: \"2020-1-1 00:00:00\" is not written as" },
        { "Challenges", 1, "function_value", "Moon", "rule: function_value: \"Moon\" is none of" },
        { "Shop", 1, "item_id", "77", "rule: item_id: MATERIAL 77 does not exist in Material" },
        { "Terrain", 1, "data", "0 0", "rule: data: holds 16 numbers" },
        { "Quest", 101, "rank_mag", "0", "rule: rank_mag: 0 lies outside" },
        { "Constants", 406, "value", "99", "rule: value: Items has no row 99" },
        { "Constants", 807, "value", "4", "rule: value: DECK_ARMS_MAX 4 lies outside 3..3" },
        { "ConstantsFloat", 47, "value", "2", "rule: value: CHARA_SUMMON_COEFFICIENT 2 lies outside 1..1" },
        { "EnemyBossTable", 1, "timing", "99", "rule: timing: 99 lies outside 0..wave.spawn_num" },
        { "QuestWave", 1012, "wave_number", "3", "rule: wave_number: 2 comes next, not 3" },
        { "Enemy", 2001, "range_type", "ALL", "rule: range_type: \"ALL\" is none of ONE STRAIGHT_ONE" },
        { "Quest", 102, "open_condition", "521", "rule: id: nobody can reach 102: open_condition needs Quest 521" },
        { "RankMaterial", 2, "element_id", "RED", "rule: element_id: the group 1 has no row for 2" },
    };

    [Theory, MemberData(nameof(Faults))]
    public void APlantedFaultIsFound(string table, int row, string column, string cell, string expected)
    {
        using var project = RealTables();
        // UserText is the one table of these cases that lies in the text folder.
        var path = table == "UserText" ? "content/text/UserText.tsv" : $"content/table/{table}.tsv";
        // Plant gives back the line it changed, and the fault must name that same line, for
        // example path(12) followed by the kind and the reason.
        var line = Plant(project, path, row, column, cell);
        // One wrong cell can cause further faults elsewhere, so the expected one only has to be
        // among those found. The closing bracket before the expected text ties it to the start of
        // the message, right behind the line number.
        var found = project.Build(new MasterDataStep());
        // Of a group the first row is named.
        Assert.Contains(found, error =>
            error.StartsWith(path, StringComparison.Ordinal)
                && error.Contains(") " + expected, StringComparison.Ordinal)
                && (table == "RankMaterial" || error.Contains($"({line})", StringComparison.Ordinal)));
    }

    /// <summary>Writes a cell of the row with that id and says in which line it stands.</summary>
    static int Plant(TestProject project, string path, int row, string column, string cell)
    {
        path = Path.Combine(project.Root, path);
        var lines = File.ReadAllLines(path);
        // A head is written as name:type. Searching with the colon keeps a column from matching a
        // longer name that starts the same way.
        var place = Array.FindIndex(lines[0].Split('\t'), head => head.StartsWith(column + ":", StringComparison.Ordinal));
        // The tab after the id keeps row 1 from matching row 11. Both the row and the column must
        // exist: a search that fails gives -1, and the access below throws.
        var line = Array.FindIndex(lines, text => text.StartsWith(row + "\t", StringComparison.Ordinal));
        var cells = lines[line].Split('\t').ToList();
        // A row may leave out its empty cells at the end. It is filled up until the place exists:
        // with 4 cells and place 6, three empty ones are added.
        while (cells.Count <= place)
            cells.Add("");
        cells[place] = cell;
        lines[line] = string.Join('\t', cells);
        File.WriteAllLines(path, lines);
        return line + 1;
    }

    /// <summary>File, a piece of it, what takes its place, and the fault that must be named.</summary>
    public static TheoryData<string, string, string, string> BrokenFiles => new()
    {
        { "table/ExpChara.tsv", "\n60\t", "\n61\t", "ExpChara.tsv(1) rule: id: a row for 60 is missing" },
        { "table/UniqueSkillParam.tsv", "\n112\t11\t", "\n112\t12\t", "rule: id: UniqueSkillParam has no row for 11 with lv 2" },
        { "table/Element.tsv", "id:int", "id", "Element.tsv(1) column: \"id\" is no column" },
        { "table/Element.tsv", "紅", "紅\tmore", "Element.tsv(2) row: 3 cells are more than the 2 columns" },
        { "table/Voice.tsv", "\n125\t1001\tTITLE", "\n125\t1001\tHOME", "Voice.tsv(2) rule: type: the group 1001 has no row for TITLE" },
        { "table/RewardSelectCost.tsv", "\n6\t", "\n# ", "RewardSelectCost.tsv(1) rule: id: 5 rows are not 6..6" },
        {
            "table/HomeBanner.tsv", "Library", "Warehouse",
            "HomeBanner.tsv(1) rule: id: 0 rows with function_type HOME with value Library are not 1..1"
        },
        {
            "table/Material.tsv", "\n1\t101\t", "\n99\t101\tゆめの米\t99\tだれも見たことがない。\tKOME\tRARE_5\n1\t101\t",
            "rule: id: nobody can reach 99: nothing gives it"
        },
        { "table/ShopList.tsv", "\n4\t", "\n2\t山の店\t9\t\t7\t\t1\n4\t", "rule: id: 2 is not allowed here" },
        { "table/rules.txt", "Chara max_rank 1..", "Chara max_rank one", "rules.txt" },
    };

    [Theory, MemberData(nameof(BrokenFiles))]
    public void ABrokenFileIsNamed(string file, string before, string after, string expected)
    {
        using var project = RealTables();
        project.Edit("content/" + file, before, after);
        // Other faults may appear beside the expected one, as a replaced row can also break
        // references from other tables.
        Assert.Contains(project.Build(new MasterDataStep()), error => error.Contains(expected, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("Chara", "だれか")]
    [InlineData("Foods", "おかわり")]
    [InlineData("Arms", "ふたつめ")]
    [InlineData("Enemy", "だれか")]
    [InlineData("Quest", "もう一度")]
    public void RowsThatDifferOnlyInTheirNameAreRefused(string table, string name)
    {
        using var project = RealTables();
        var path = Path.Combine(project.Root, $"content/table/{table}.tsv");
        var lines = File.ReadAllLines(path).ToList();
        // The last row is copied and gets a new id and a new name. All its other cells stay equal,
        // which is just what the rule refuses. The file must therefore end with a real row, not
        // with an empty line or a comment.
        var cells = lines[^1].Split('\t');
        cells[0] = "99999";
        cells[Array.FindIndex(lines[0].Split('\t'), head => head == "name:text")] = name;
        lines.Add(string.Join('\t', cells));
        File.WriteAllLines(path, lines);
        // After the row is added, Count is the line of the copy and Count - 1 the line it was
        // copied from.
        Assert.Contains(project.Build(new MasterDataStep()), error =>
            error.StartsWith(
                $"content/table/{table}.tsv({lines.Count}) rule: id: differs from line {lines.Count - 1} only in",
                StringComparison.Ordinal));
    }

    /// <summary>121 makes a friend stronger by one buff and faster by another.</summary>
    [Theory]
    [InlineData("GenericSkill", 121, "{3}")]
    [InlineData("GenericSkill", 121, "{4}")]
    [InlineData("UniqueSkill", 11, "{6}")]
    public void ASkillWhoseTextTellsAZeroIsRefused(string table, int skill, string place)
    {
        using var project = RealTables();
        // The untouched tables must pass first; otherwise the fault found below might not come
        // from the planted text.
        Assert.Empty(project.Build(new SkillTextStep()));
        var path = $"content/table/{table}.tsv";
        var line = Plant(project, path, skill, "text", $"攻撃が{place}%あがる。");
        // The whole message is compared here, not a part of it, so the line, the level and the
        // place all have to be right.
        Assert.Contains(
            $"{path}({line}) rule: text: at level 1 {place} is 0 or another effect's number",
            project.Build(new SkillTextStep()));
    }

    /// <summary>Roads 3 and 4 wait for each other, so nobody finds what lies there, nor cooks with it.</summary>
    [Fact]
    public void DeadEndsAreNamed()
    {
        // The enums are needed for ITEM_TYPES, which the Find table uses as a column type.
        using var project = new TestProject().Copy("content/ids.txt", "content/enums.txt");
        // Road 1 is open and leads to 2, while 3 and 4 each need the other first. Row n stands in
        // line n + 1, below the heads.
        project.Write("content/table/Road.tsv", "id:int\tfrom:Road?\n1\n2\t1\n3\t4\n4\t3\n");
        // Find 1 lies on the open road 2 and gives Thing 1. Find 2 would give Thing 2 but lies on
        // the closed road 3. Find 3 can be reached but gives CREDIT, which the rules tie to no
        // table, so Thing 3 comes from nowhere.
        project.Write(
            "content/table/Find.tsv",
            "id:int\troad:Road\ttype:ITEM_TYPES\titem:int\n1\t2\tITEM\t1\n2\t3\tITEM\t2\n3\t1\tCREDIT\t0\n");
        project.Write("content/table/Thing.tsv", "id:int\n1\n2\n3\n");
        // Meal 1 needs only Thing 1 and can be cooked. Meal 2 also needs Thing 2, so its column
        // second is blamed.
        project.Write("content/table/Meal.tsv", "id:int\tfirst:Thing\tsecond:Thing?\n1\t1\n2\t1\t2\n");
        project.Write("content/table/rules.txt", """
            kind ITEM_TYPES ITEM=Thing
            Road after from
            Find after road
            Find gives type:item
            Meal after first second
            Road reachable
            Thing reachable
            Meal reachable
            """);
        // The list must match completely and in this order. Find 2 can't be reached either, but it
        // isn't named, because the rules don't demand that Find be reachable.
        Assert.Equal(
        [
            "content/table/Meal.tsv(3) rule: id: nobody can reach 2: second needs Thing 2",
            "content/table/Road.tsv(4) rule: id: nobody can reach 3: from needs Road 4",
            "content/table/Road.tsv(5) rule: id: nobody can reach 4: from needs Road 3",
            "content/table/Thing.tsv(3) rule: id: nobody can reach 2: nothing gives it",
            "content/table/Thing.tsv(4) rule: id: nobody can reach 3: nothing gives it",
        ], project.Build(new MasterDataStep()));
    }

    /// <summary>Wherever a source is cut or damaged, the fault has a file, a line and a reason.</summary>
    [Fact]
    public void ADamagedSourceNeverStopsTheBuilder()
    {
        // The fixed seed makes each run damage the same places, so a failure can be repeated.
        var random = new Random(3);
        using var project = RealTables();
        foreach (var path in new[]
        {
            "content/ids.txt", "content/enums.txt", "content/table/rules.txt", "content/table/Chara.tsv",
            "content/table/Constants.tsv", "content/table/Range.tsv",
        })
        {
            var sound = File.ReadAllBytes(Path.Combine(project.Root, path));
            for (var i = 0; i < 12; i++)
            {
                // Even rounds cut the file short, possibly down to nothing; odd rounds take a full
                // copy. The copy matters, because sound is written back at the end and must stay
                // whole.
                var damaged = i % 2 == 0 ? sound[..random.Next(sound.Length)] : [.. sound];
                // Next stays below the length, so a cut file is always shorter and only the full
                // copies get here. One byte is changed, and it may happen to get its old value or
                // do no harm.
                if (damaged.Length == sound.Length)
                    damaged[random.Next(sound.Length)] = (byte)random.Next(256);
                project.Write(path, damaged);
                // A build without faults passes as well: what is demanded is the form of each
                // message and that nothing is thrown. The path isn't compared with the damaged
                // file, since a fault may surface in a table that refers to it.
                Assert.All(project.Build(new MasterDataStep(), new Content.Ids.IdStep()), error =>
                    Assert.Matches(@"^content/[\w/]+\.(txt|tsv)\(\d+\) \w+: .", error));
            }
            // The file is restored before the next one is damaged, so that each is tested among
            // whole neighbours.
            project.Write(path, sound);
        }
    }
}

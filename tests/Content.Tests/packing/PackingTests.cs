/*
 * Follows assets from a step through PackStep and ListStep into the game folder and the server's
 * resource folder, and checks how missing numbers and loose ends are reported. Making and Drawing
 * are small steps that save fixed bytes, and Project supplies a number list that fits Making. Each
 * test builds in its own temporary project and then reads the results back; ReadList opens the
 * server's list, which exists only after ListStep has run.
 */
using Content;
using Content.Packing;
using Formats;
using Qvam;

namespace ContentTests;

/// <summary>An asset on its way from a step to the game and to the resource server.</summary>
public class PackingTests
{
    /// <summary>
    /// The text goes into a job's name and into the bytes of Home alone. Two builds with different
    /// texts therefore differ in one item, while Click and L stay the same.
    /// </summary>
    sealed class Making(string text) : AssetStep
    {
        public override IEnumerable<Job> Jobs(Workspace workspace) =>
        [
            new("animation " + text, work => Save(work, "Ae", "Home", ".bytes", System.Text.Encoding.UTF8.GetBytes(text))),
            new("sounds", work =>
            {
                Save(work, "Se", "Click", ".ogg", "click"u8);
                Save(work, "Texture", "L", ".png", "left"u8);
            }),
        ];
    }

    /// <summary>Only one look of one friend.</summary>
    sealed class Drawing : AssetStep
    {
        public override IEnumerable<Job> Jobs(Workspace workspace) =>
            from use in new[] { "Home", "Board" }
            select new Job(use, work => Save(work, "Prefab", $"Figure/{use}/Chara_7_01", ".figure", "figure"u8));
    }

    static TestProject Project() =>
        new TestProject().Write("content/ids.txt", "group Ae\n5 Home\n\ngroup Se\n2 Click\n\ngroup PkgSe\n0 Click\n\ngroup Texture\n0 L\n");

    static ListData ReadList(TestProject project)
    {
        // The hash file has to be read along with the list, since its first eight bytes are the
        // key or check value that ListData takes as its last argument.
        var list = File.ReadAllBytes(project.Result("server/Resource/1.0/Android/list.bin"));
        return new ListData(list, list, BitConverter.ToUInt64(File.ReadAllBytes(project.Result("server/Resource/1.0/Android/hash.bin"))));
    }

    [Fact]
    public void AnAssetReachesTheGameAndTheServer()
    {
        using var project = Project();
        Assert.Empty(project.Build(new Making("old"), new PackStep(), new ListStep()));
        Assert.Equal("click", File.ReadAllText(project.Result("game/PkgSe/Click.ogg")));
        Assert.Equal("left", File.ReadAllText(project.Result("game/Texture/L.png")));
        // The number list has a group PkgSe with Click but no PkgAe, so the sound gets a copy in
        // the game and Home gets none.
        Assert.False(Directory.Exists(project.Result("game/PkgAe")));

        var list = ReadList(project);
        Assert.Null(list.Error);
        Assert.Equal([("Home", 0, 5), ("Click", 5, 2)], list.ItemList.Select(item => (item.name, item.grp, item.id)));
        // Home has number 5 and is alone in its group, yet the size is 6: places 0 to 5 are
        // counted, including the empty ones.
        Assert.Equal(6, list.GroupData[0].Size);
        var sound = list.ItemList[1];
        var bytes = File.ReadAllBytes(project.Result($"server/Resource/1.0/Android/{list.GroupData[sound.grp].Path}/{sound.name}.bin"));
        Assert.Equal(sound.size, bytes.Length);
        // Decoding writes into the array it reads from, so the bundle below is read from the same
        // bytes and must come after this line. The value returned has to equal the hash in the
        // list.
        Assert.Equal(sound.hash, Crypto.Decode(bytes, bytes, sound.hash));
        var bundle = Bundle.Read(bytes);
        Assert.Equal(BundleKind.Sound, bundle.Kind);
        Assert.Equal("click"u8, bundle.Asset);
    }

    /// <summary>Players keep every item that kept its place and its hash.</summary>
    [Fact]
    public void AChangedItemMovesNoOther()
    {
        using var project = Project();
        project.Build(new Making("old"), new PackStep(), new ListStep());
        var before = ReadList(project).ItemList;
        project.Build(new Making("a little longer"), new PackStep(), new ListStep());
        var after = ReadList(project).ItemList;
        Assert.NotEqual(before[0].hash, after[0].hash);
        // Home grows from 3 to 15 bytes and stands before Click in the list, yet Click must not be
        // pushed to another position.
        Assert.Equal((before[1].pos, before[1].hash), (after[1].pos, after[1].hash));
    }

    [Fact]
    public void AnAssetWithoutANumberIsRefused()
    {
        // This list replaces the one from Project. Click in Se and L in Texture lose their
        // numbers, which makes the two errors; Home keeps number 5.
        using var project = Project().Write("content/ids.txt", "group Ae\n5 Home\n");
        var errors = project.Build(new Making("old"), new PackStep());
        Assert.Equal(2, errors.Length);
        Assert.Contains("Se Click has no number", string.Join('\n', errors));
    }

    /// <summary>What is only promised for later may be missing; what is there is promised from the next numbering on.</summary>
    [Fact]
    public void LooseEndsAreFound()
    {
        // Home is made although it is marked later, and R is missing but marked later, so neither
        // is a fault. Title has no such mark and is also named by an icon, which gives two faults.
        // Drawing makes only look 01 of friend 7. In EventTop the second friend is 7 and the
        // second skin 4, so Chara_7_04 is asked for, while the empty friends ask for nothing. An
        // empty top_skin falls back to 1, which exists.
        using var project = Project()
            .Copy("content/enums.txt", "content/table/Constants.tsv")
            .Write("content/ids.txt", "group Ae\n5 Home later\n6 Title\n\ngroup Se\n2 Click\n\ngroup Texture\n0 L\n1 R later\n")
            .Write("content/table/Voice.tsv", "id:int\tfile:text@Se\n1\tClick\n")
            .Write("content/table/Icon.tsv", "id:int\ticon:@Ae\n1\tTitle\n")
            .Write("content/table/Chara.tsv", "id:int\n7\n")
            .Write("content/table/CharaRank.tsv", "id:int\tappearance:int=1\n1\t1\n2\t2\n")
            .Write("content/table/SakeGroup.tsv", "id:int\ttop_spine:Chara\ttop_skin:int=1\n1\t7\n2\t7\t3\n")
            .Write("content/table/EventTop.tsv", """
                id:int	chara_1:Chara?	chara_2:Chara?	chara_3:Chara?	skin_1:int=1	skin_2:int=1	skin_3:int=1
                1		7			4

                """);
        Assert.Equal(
        [
            "content/ids.txt(3) asset: nothing makes Ae Title",
            "content/table/CharaRank.tsv(3) asset: appearance: nothing makes Prefab Figure/Home/Chara_7_02",
            "content/table/EventTop.tsv(2) asset: skin_2: nothing makes Prefab Figure/Home/Chara_7_04",
            "content/table/Icon.tsv(2) asset: icon: nothing makes Ae Title",
            "content/table/SakeGroup.tsv(3) asset: top_skin: nothing makes Prefab Figure/Home/Chara_7_03",
        ], project.Build(new Making("old"), new Drawing(), new Content.Tables.LooseEndsStep()));
        // Numbering uses what the build above made: Home loses its later mark, and Title keeps its
        // line although nothing makes it.
        NewNumbers.Give(new Workspace(project.Root));
        Assert.StartsWith("group Ae\n5 Home\n6 Title\n", File.ReadAllText(Path.Combine(project.Root, "content/ids.txt")));
    }
}

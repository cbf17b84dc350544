/*
 * Compiles layouts given as text with the help of Sources and checks the bytes, the layers or the
 * faults. Good layouts are compared as bytes or read back with AnimationFile, while bad ones are
 * judged by the fault text, which has one line for each fault. Each test has its own sources_, so
 * styles and layouts written by one aren't seen by another.
 */
namespace ContentTests;

public sealed class LayoutTests : IDisposable
{
    /// <summary>
    /// An origin holds until the next one: "@ 10 20" moves only Still, and "@ 0 0" takes it back
    /// before Deep. Dot and N00 come from Sources.Shapes, and edge, colours and the slide movement
    /// need its palette and styles. Bubble and Glow aren't in that sheet, and the dust layers are
    /// accepted all the same.
    /// </summary>
    const string Every = """
        ae Every  atlas Shapes     # one layer of each kind
        marker In 0 2
        @ 10 20
        0  Still sprite  Dot    blend=plus anim=2/3
        @ 0 0
        1  Deep  sprite3 Dot    0 0 5   ztest=off
        2  Cut   mask    Dot
        3  Rise  dust    Bubble 0 8     every=4 life=8 area=6x2 speed=1 fall=.5 grain=2>4~.25 c=ink>white fade=both
        4  Steam dust3   Glow   0 8 2   every=4 life=8 area=6x2x4 speed=1 pull=0,.5,0 grain=2>4~.25 c=white>ink fade=.125
        5  Title text    32l    1 2     edge=3/ink turn=90
        6  Far   text3   32c    0 0 4
        7  Inner ae      20x10
        8  Call  event   20x10  in=1 out=1
        9  Press button  Dot    size=100x100 fx=slide
        10 Count number  N00    right digits=3
        """;

    readonly Sources sources_ = new();

    public void Dispose() => sources_.Dispose();

    [Fact]
    public void EveryLayerKindIsWrittenAsTheGameReadsIt()
    {
        // The pieces follow the order of the file, the head first and then the layers by place. If
        // a field grows or shrinks, all that comes after it shifts, so look for the first
        // difference when this fails.
        var expected =
            // head
            "5176312e323120000200000001000000496e0000000000020000000b000000" +
            // Still
            "5374696c6c000000000002000000446f74000000004100008040010200030001000000000000ffffffff000000410000000000000000000080400000c0400000" +
            "9041" +
            // Deep
            "44656570000000000002000000446f7400000000410000804000000000000100000001010000ffffffff00000041000000000000000000000000000000000000" +
            "80400000000000000000000080c0000000c00000a04000000000" +
            // Cut
            "437574000000000002000000446f74000000004100008040000000000001000000020000ffffffff00000041000000000000000000008040000080c0000000c0" +
            // Rise
            "5269736500000000000200000000000000000000000000000000000100000003040000000000000004040000ff3a2b4a000080400000003e0000000000000041" +
            "0000c040000000400000803f0000003f00000040000000400000803effffffff" +
            // Steam
            "537465616d00000000000200000000000000000000000000000000000100000004040000000000000002000000000000003f000000000000003e0000ffffffff" +
            "000080400000003e0000000000000041000000400000c04000000040000080400000803f00000040000000400000803eff3a2b4a" +
            // Title
            "5469746c65000000000002000000000000000000000042000000000001000000050100004040ff3a2b4a0000ff3a2b4a0000803f000000400000803f0000803f" +
            "000080bf0000000000c0" +
            // Far
            "46617200000000000200000000000000000000004200000000000100000006000000000000ff3a2b4a0000ff3a2b4a0000803f00000000000000000000000000" +
            "0000000000803f000000000000000000000000000000000000804000000000" +
            // Inner
            "496e6e6572000000000002000000000000a04100002041000000000001000000070000ffffffff0000a041000000000000000000002041000020c10000a0c0" +
            // Call
            "43616c6c000100000001000000000000a04100002041000000000001000000080000ffffffff0000a041000000000000000000002041000020c10000a0c0" +
            // Press
            "5072657373000000000002000000446f74000000c8420000c842000000000003000000090000ffffffff0000c84200000000000000000000c842000058c2000048c2" +
            "0100ffffffff0000c84200000000000000000000c842000050c2000048c20200ffffffff0000c84200000000000000000000c842000048c2000048c2" +
            // Count
            "436f756e740000000000020000004e3030000000c040000000410000000000010000000a01030000ffffffff0000c040000000000000000000000041000040c0" +
            "000080c0";
        var (bytes, faults) = sources_.Compile("Every", Every);
        Assert.Equal("", faults);
        Assert.Equal(expected, Convert.ToHexStringLower(bytes));
        // Reading and writing again must give the same bytes, so the reader can't drop or alter a
        // field without being noticed.
        Assert.Equal(bytes, Formats.AnimationFile.Read(bytes).Write());
    }

    [Fact]
    public void GapsBetweenFixedPlacesBecomeEmptyLayers()
    {
        var compiled = sources_.Compile("Gap", "ae Gap atlas Shapes\n0 A sprite Dot\n3 B sprite Dot\nC area 5x5");
        var file = Formats.AnimationFile.Read(compiled.Bytes);
        // A is fixed at 0 and B at 3, so 1 and 2 are filled with layers named after their places.
        // C has no number and takes the next place, 4. A filler has -1 for both frames and no
        // keys.
        Assert.Equal(["A", "_1", "_2", "B", "C"], file.Layers.Select(layer => layer.Name));
        Assert.Equal((-1, -1, 0), (file.Layers[1].InFrame, file.Layers[1].OutFrame, file.Layers[1].Keys.Length));
    }

    [Fact]
    public void AnOriginFollowsLayersOfOtherLayouts()
    {
        sources_.Write("content/layout/menus/Menu.txt", "ae Menu\n@ 100 10\n3 Page area 5x5 20 2\n@ 0 0\nRow area 5x5 0 -50");
        var followed = sources_.Compile("Hint", "ae Hint\n@ Menu.Page Menu.Row 1 1\nA area 4x4").Bytes;
        // The origin is the sum of its parts. Page lies at 100 + 20 and 10 + 2, Row at 0 and -50,
        // and 1 1 is added: 120 + 0 + 1 = 121 and 12 - 50 + 1 = -37. Menu is found by its name
        // although it lies in a subfolder.
        Assert.Equal(sources_.Compile("Hint", "ae Hint\n@ 121 -37\nA area 4x4").Bytes, followed);
        Assert.Contains("Menu has no layer Gone", sources_.Compile("Hint", "ae Hint\n@ Menu.Gone").Faults);
    }

    [Theory]
    [InlineData("A sprite Dit", "sprite: no sprite Dit in Shapes")]
    [InlineData("A spirit Dot", "kind: there is no layer kind spirit")]
    [InlineData("A sprite Dot 1", "number: a position has two numbers")]
    [InlineData("A sprite Dot 1 1,5", "number: 1,5 is no number")]
    [InlineData("A sprite Dot c=inc", "colour: inc is no colour")]
    [InlineData("A sprite Dot colour=ink", "option: sprite has no option colour")]
    [InlineData("A sprite Dot fx=fly", "movement: there is no movement fly")]
    [InlineData("A sprite Dot fx=slide+1", "movement: the movement ends after its marker In")]
    [InlineData("A-B sprite Dot", "name: A-B is no name")]
    [InlineData("First sprite Dot", "name: the name First stands twice")]
    [InlineData("0 A sprite Dot", "layer: the place 0 is taken by First")]
    [InlineData("A text big", "style: there is no text style big")]
    [InlineData("A button Dot size=200x80", "size: a finger needs 88 x 88")]
    [InlineData("A number N01", "sprite: a number needs 12 sprites in a row")]
    [InlineData("A dust Bubble ring=6", "number: ring is a power of two")]
    [InlineData("fx new In 0..2 x 0>1 bounce", "movement: an easing")]
    [InlineData("A sprite", "layer: a layer needs a name, a kind and a source")]
    public void AFaultyLineIsNamedWithItsReason(string line, string fault)
    {
        // The tested line is always the fourth. First holds place 0 and its name, which the cases
        // of a taken place and a double name rely on. In ends at frame 2, so slide, which runs
        // from 0 to 2, ends too late when it is put off by 1. N01 has only eleven sprites from
        // itself to N11, one short of twelve.
        var faults = sources_.Compile("Bad", $"ae Bad atlas Shapes\nmarker In 0 2\nFirst sprite Dot\n{line}\n").Faults;
        Assert.StartsWith($"Bad.txt(4) {fault}", faults);
        // The message closes with the source line itself, so the reader of a fault sees what was
        // written.
        Assert.EndsWith(line, faults);
        // Faults are joined with line breaks, so none here means that the line caused just one.
        Assert.DoesNotContain('\n', faults);
    }

    [Fact]
    public void AFaultyStyleIsNamedInItsOwnFile()
    {
        // The q stands where the good style has x. A bad style is thrown and not collected, and
        // the fault carries the path of the styles although the layout Any was being compiled.
        sources_.Write("content/layout/styles.txt", "# movements\nfx slide In 0..2 q 0>1 lin\n");
        Assert.Equal("styles.txt", Path.GetFileName(Assert.Throws<Content.SourceError>(() => sources_.Compile("Any", "ae Any")).Path));
    }
}

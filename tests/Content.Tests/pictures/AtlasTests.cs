/*
 * Covers the way from SVG sheets, atlas plans and layouts to painted pictures and packed atlases.
 * Most tests write small sources into a Sources workspace, read them through a Work and compare
 * names, sizes, places or single pixels with values worked out by hand. Build runs the whole chain
 * for one atlas: palette, plan, drawings, painter, packer. Other tests stop earlier and look at
 * the drawings or the painter's pictures. The icon places are read from the real repository
 * instead, since they must hold for its own sheets.
 */
using Content;
using Content.Pictures;
using Formats;

namespace ContentTests;

public sealed class AtlasTests : IDisposable
{
    readonly Sources sources_ = new();

    public void Dispose() => sources_.Dispose();

    /// <summary>
    /// With a sheet given, it is written under the atlas's own name. Without one, the test must
    /// have written the atlas plan and its sheets beforehand. Faults in a source come out as a
    /// SourceError.
    /// </summary>
    AtlasFile Build(string atlas, string? sheet = null)
    {
        if (sheet != null) sources_.Write($"content/ui/{atlas}.svg", sheet);
        var work = new Work(sources_.Workspace);
        var palette = Palette.Read(work);
        return AtlasPacker.Pack(new Painter(null!).Draw(AtlasPlan.Read(work).Drawings(work, atlas, palette)!));
    }

    [Fact]
    public void ASpriteIsTrimmedAndItsRimTakesItsColour()
    {
        var atlas = Build(
            "One",
            """<svg xmlns="http://www.w3.org/2000/svg"><symbol id="A" viewBox="0 0 10 20"><rect x="2" y="4" width="5" height="6" fill="#204060"/></symbol></svg>""");
        var sprite = atlas.Sprites[0];
        // The rectangle covers x 2 to 7 of 10 and y 4 to 10 of 20. The places are fractions of the
        // full view box with y counted from the bottom, so Y0 = 1 - 10/20 = .5 and Y1 = 1 - 4/20 =
        // .8.
        Assert.Equal((10f, 20f, .2f, .5f, .7f, .8f), (sprite.Width, sprite.Height, sprite.X0, sprite.Y0, sprite.X1, sprite.Y1));
        Assert.Equal((256, 8), (atlas.Width, atlas.Height));
        // The trimmed sprite is 5 by 6 pixels with a rim of one pixel around it. It therefore runs
        // from 1 to 6 across and from 1 to 7 upwards, and 6 + 2 gives the atlas height of 8.
        Assert.Equal((1 / 256f, 1 / 8f, 6 / 256f, 7 / 8f), (sprite.U0, sprite.V0, sprite.U1, sprite.V1));
        // Atlas pixels start with alpha. The corner is rim: fully transparent, but with the
        // sprite's colour, so that smoothing at the edge mixes in no foreign colour.
        Assert.Equal([0, 0x20, 0x40, 0x60], atlas.Pixels[..4]);
        // This pixel lies in the second row and second column, the first one inside the rim.
        Assert.Equal([255, 0x20, 0x40, 0x60], atlas.Pixels[((256 + 1) * 4)..((256 + 2) * 4)]);
    }

    [Fact]
    public void ADrawingTakesAlongWhatItUses()
    {
        // The group other names a colour that doesn't exist. Nothing uses it, so it must not be
        // taken along, or reading would fail.
        sources_.Write(
            "content/ui/Shared.svg",
            """<svg xmlns="http://www.w3.org/2000/svg"><defs><g id="box"><rect id="side" width="4" height="4"/></g><g id="other" fill="$unknown"/></defs></svg>""");
        sources_.Write("content/ui/User.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" data-defs="ui/Shared">
            <defs><g id="red" fill="#f00"><use xlink:href="#box"/></g></defs>
            <symbol id="A$n" viewBox="0 0 8 8" data-each="n=red | n=side"><use xlink:href="#$n"/></symbol></svg>
            """);
        var work = new Work(sources_.Workspace);
        var drawings = SvgSheet.Read(work, "content/ui/User.svg", Palette.Read(work));
        var pictures = new Painter(null!).Draw(drawings);
        // data-each gives two drawings, one for red and one for side. The first reaches the
        // rectangle through red and then box and inherits the red fill; the second uses it
        // directly and stays black. Both are trimmed from 8 to 4 wide, and the first byte of a
        // picture is red, not alpha as in an atlas.
        Assert.Equal([(4, 255), (4, 0)], pictures.Select(picture => (picture.Width, (int)picture.Pixels[0])));
    }

    [Fact]
    public void ShadesLeanToVioletAndToWarmLight()
    {
        // Red and green fall to about .84 of their value (226 to 190, 88 to 74), blue only to .95
        // (62 to 59), which pulls the shade towards violet.
        Assert.Equal("#be4a3b", Palette.Shade("#e2583e", -20));
        Assert.Equal("#e77861", Palette.Shade("#e2583e", 20));
    }

    /// <summary>
    /// The first four letters differ only in case. After them N (0x4E) sorts before the underline
    /// (0x5F); compared in lower case, n (0x6E) would come after it and turn the order round.
    /// </summary>
    [Fact]
    public void UnderlinesStandBehindLettersInTheSpriteOrder() =>
        Assert.Equal(["WaveN9", "wave_bg"], new[] { "wave_bg", "WaveN9" }.Order(Comparer<string>.Create(AtlasPacker.Compare)));

    /// <summary>Tables of the game hold these places of the icon atlases as numbers.</summary>
    [Fact]
    public void AButtonWithoutAPressedPictureGetsALighterOne()
    {
        sources_.Write("content/ui/Signs.svg", """
            <svg xmlns="http://www.w3.org/2000/svg">
            <symbol id="Go" viewBox="0 0 100 100"><rect width="100" height="100" fill="#204060"/></symbol>
            <symbol id="Stay" viewBox="0 0 9 9"><rect width="9" height="9"/></symbol>
            <symbol id="StayOn" viewBox="0 0 9 9"><rect width="9" height="9"/></symbol>
            <symbol id="Plate" viewBox="0 0 9 9"><rect width="9" height="9"/></symbol></svg>
            """);
        sources_.Write(
            "content/layout/Door.txt",
            "ae Door  atlas Other Signs  # a door\n0 A button Go\nB  button Stay 4 4\nC sprite Plate");
        var work = new Work(sources_.Workspace);
        // Only Go gets a picture made for it: Stay already has its StayOn, and Plate is used as a
        // sprite, not as a button. The buttons are grouped by atlas, and Signs is the second atlas
        // that the layout names.
        var drawings = Kit.Press(
            SvgSheet.Read(work, "content/ui/Signs.svg", Palette.Read(work)),
            Kit.Buttons(work, ["content/layout/Door.txt"])["Signs"]);
        var pictures = new Painter(null!).Draw(drawings);
        Assert.Equal("Go GoOn Plate Stay StayOn", string.Join(' ', pictures.Select(picture => picture.Name)));
        var (plain, pressed) = (pictures[0], pictures[1]);
        // The pressed picture is drawn smaller as well as lighter, at 92 of 100 pixels.
        Assert.Equal((100, 92), (plain.Width, pressed.Width));
        Assert.True(pressed.Pixels[0] > plain.Pixels[0]);
    }

    [Theory]
    [InlineData("CharacterIcon",
        "Frame0Black=5 Frame0Blank=6 Frame0Blue=7 Frame0Green=8 Frame0Red=12 Frame0White=13 PlateBlank=20 Star001=30 Star005=34")]
    [InlineData("MaterialIcon", "Frame_001=4 Frame_002=5 Frame_003=6 Frame_Arms=7 Plate_01=12 PositionMark=16 Star001=18 Star005=22")]
    public void IconPartsHaveTheirFixedPlaces(string atlas, string places)
    {
        var work = new Work(new Workspace(TestProject.RealRoot));
        var palette = Palette.Read(work);
        var table = AtlasPlan.Read(work).Table(work, palette)(atlas);
        // The expected text is rebuilt from its own names, so just the parts listed are checked
        // and others may stand between them. A name that is gone shows up as -1.
        Assert.Equal(
            places,
            string.Join(' ', places.Split(' ')
                .Select(place => place.Split('=')[0])
                .Select(name => $"{name}={table!.IndexOf(name)}")));
    }

    [Fact]
    public void AnAtlasTakesItsSpritesFromSeveralSheets()
    {
        // Both files name Screen, so their lists are joined into one entry, and Dot, asked for
        // twice, is packed once. The indented line continues the atlas above it, and the star
        // takes the whole sheet Own.
        sources_.Write("content/atlas/one.txt", "# who shares what\natlas Screen  Shapes: Dot\neach Icons  Shapes: N0*\n");
        sources_.Write("content/atlas/other.txt", "atlas Screen  Shapes: Dot\n  Own: *\n");
        sources_.Write("content/ui/Own.svg", """<svg xmlns="http://www.w3.org/2000/svg"><symbol id="Arc" viewBox="0 0 4 4"/></svg>""");
        Assert.Equal(["Arc", "Dot"], Build("Screen").Sprites.Select(sprite => sprite.Name));
        var plan = AtlasPlan.Read(new Work(sources_.Workspace));
        Assert.Equal(["Icons", "Screen"], plan.Entries.Select(entry => entry.Name).Order());
    }

    [Fact]
    public void TheEqualColumnsOfALargeSizedSpriteTakeNoRoom()
    {
        // The black mark at x 861 breaks up columns that are otherwise all alike. Only the symbol
        // whose name ends in its size may be folded; Plain has the same picture and keeps its full
        // width.
        const string Shape = """viewBox="0 0 901 200"><rect width="901" height="200" fill="red"/><rect x="861" width="10" height="10"/>""";
        var atlas = Build("Wide", $"""
            <svg xmlns="http://www.w3.org/2000/svg"><symbol id="Panel_901x200" {Shape}</symbol><symbol id="Plain" {Shape}</symbol></svg>
            """);

        // The mark 40 from the right end, and a margin of 2, decide how much of both ends stays.
        Assert.Equal([84, 901], atlas.Sprites.Select(sprite => MathF.Round((sprite.U1 - sprite.U0) * atlas.Width)));
        // 901 - 861 = 40, and the margin of 2 makes 42 for each end, 84 together. The other 901 -
        // 84 = 817 columns are folded away. Folded gives a share of the width, hence the factor.
        Assert.Equal([817, 0], atlas.Sprites.Select(sprite => MathF.Round(sprite.Folded(atlas.Width) * 901)));
    }

    [Fact]
    public void LayoutsTakeTheKitAtAnySizeButAnAtlasKeepsItsOwnSprites()
    {
        sources_.Write("content/ui/Kit.svg", """
            <svg xmlns="http://www.w3.org/2000/svg">
            <symbol id="Key$n" viewBox="0 0 $w $h" data-size="10x10" data-each="n= | n=On"><rect width="$cx" height="$h"/></symbol>
            <symbol id="Dot$n" viewBox="0 0 2 2" data-each="n= | n=On"/>
            <symbol id="Unused" viewBox="0 0 2 2"/>
            </svg>
            """);
        sources_.Write("content/atlas/one.txt", "atlas Screen  Shapes: Dot  Kit: Tab=Key_30x20\natlas Plain");
        sources_.Write("content/layout/Page.txt", "ae Page atlas Screen\n0 A sprite Dot\n  B button Key_90x88 0 0\nC sprite Dot_4x4");
        sources_.Write("content/layout/Note.txt", "ae Note atlas Plain\n0 A sprite Key_20x20");
        var work = new Work(sources_.Workspace);
        var named = Kit.Named(work, ["content/layout/Page.txt", "content/layout/Note.txt"]);

        var plan = AtlasPlan.Read(work);
        Assert.Equal("Key_20x20", plan.Drawings(work, "Plain", Palette.Read(work), named["Plain"])![0].Name);
        var drawings = plan.Drawings(work, "Screen", Palette.Read(work), named["Screen"]);
        // Dot comes from the atlas's own sheet at 8 by 4, not from the kit at 2 by 2, and the
        // layout's Dot_4x4 adds nothing. Key is drawn at the size the layout asks for, and Tab is
        // a kit drawing under another name. Each kit drawing brings its On form, while Unused
        // stays out.
        Assert.Equal(
            ["Dot 8x4", "Key_90x88 90x88", "Key_90x88On 90x88", "Tab 30x20", "TabOn 30x20"],
            drawings!.Select(drawing => $"{drawing.Name} {drawing.Width}x{drawing.Height}"));
        // $cx stands for half the width: 90 / 2 = 45.
        Assert.Contains("width=\"45\"", drawings![1].Svg);
    }

    /// <summary>
    /// The three cases fail at different stages: a colour name the palette lacks, a tag that is
    /// never closed, and a symbol without a view box. The line must be that of the faulty element,
    /// not the start of the sheet.
    /// </summary>
    [Theory]
    [InlineData("<svg xmlns=\"http://www.w3.org/2000/svg\">\n<symbol id=\"A\" viewBox=\"0 0 4 4\">\n<rect fill=\"$inc\"/></symbol></svg>", 3, "colour")]
    [InlineData("<svg xmlns=\"http://www.w3.org/2000/svg\">\n<symbol id=\"A\" viewBox=\"0 0 4 4\">\n<rect></symbol></svg>", 3, "svg")]
    [InlineData("<svg xmlns=\"http://www.w3.org/2000/svg\">\n<symbol id=\"A\"/></svg>", 2, "svg")]
    public void AFaultyDrawingIsNamedWithItsLine(string sheet, int line, string name)
    {
        var error = Assert.Throws<SourceError>(() => Build("Bad", sheet));
        Assert.Equal(("content/ui/Bad.svg", line, name), (error.Path, error.Line, error.Name));
    }
}

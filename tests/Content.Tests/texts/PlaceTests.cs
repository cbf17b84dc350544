using Content.Texts;
using Formats;

namespace ContentTests;

/// <summary>Texts on a plate 200 wide with a button below, in letters of 20.</summary>
public class PlaceTests
{
    const string Things = """
        id:int	name:text
        1	とくり
        2	とても長い名前のとくり
        3	一\n二\n三\n四
        4	#E2583Eぐいのみのおちよ#r
        5	𠮷
        """;

    const string Texts = """
        id:int	key:key	ja:text	en:text
        1	BUY	{0}を買う	Buy {0}
        2	SURE	よい？	Sure?
        """;

    static TestProject Shelf(string places)
    {
        var project = new TestProject().Copy("content/font", "content/ids.txt", "content/enums.txt");
        project.Write("content/table/Things.tsv", Things)
            .Write("content/table/TextSystem.tsv", Texts)
            .Write("content/text/UserText.tsv", "id:int\tkey:key\tja:text\n");
        project.Write("content/layout/Shelf.txt", places);
        var layout = new AnimationFile { Layers = [Layer("Plate", 0, 200, 80), Layer("Title", 0, 0, 0), Layer("Buy", -40, 100, 20)] };
        layout.Layers[1].Kind = AnimationLayerKind.Text;
        layout.Layers[1].Height = 20;
        layout.Layers[2].Kind = AnimationLayerKind.Button;
        return project.Write("artifacts/content/items/Ae/Shelf.bytes", layout.Write());
    }

    /// <summary>A layer around the middle of the screen; a text's key begins with its point instead.</summary>
    static AnimationLayer Layer(string name, float y, float width, float height) => new()
    {
        Name = name,
        Kind = AnimationLayerKind.Sprite,
        Keys = [new() { Color = uint.MaxValue, XX = width, YY = height, WX = -width / 2, WY = y - height / 2 }],
    };

    [Fact]
    public void TextsThatLeaveTheirPlaceAreNamed()
    {
        using var project = Shelf("""
            # what stands on the shelf
            fit Title Plate Things.name
            fit Title Plate BUY(9) BUY(Things.name)
            fit Title 60x20 SURE+SURE
            """);
        Assert.Equal(
        [
            "content/table/TextSystem.tsv(2) place: ja: \"とても長い名前のとくりを買う\" is 3 letters too long for Shelf.Title",
            "content/table/TextSystem.tsv(2) place: en: \"Buy とても長い名前のとくり\" is 2.5 letters too long for Shelf.Title",
            "content/table/TextSystem.tsv(3) place: ja: \"よい？\\n\\nよい？\" has 2 lines too many for Shelf.Title",
            "content/table/TextSystem.tsv(3) place: en: \"Sure?\\n\\nSure?\" has 2 lines too many for Shelf.Title",
            "content/table/Things.tsv(3) place: name: \"とても長い名前のとくり\" is 1.5 letters too long for Shelf.Title",
            "content/table/Things.tsv(4) place: name: \"一\\n二\\n三\\n四\" runs into Buy in Shelf.Title",
            "content/table/Things.tsv(6) letter: name: the game's fonts have no 𠮷",
        ], project.Build(new PlaceStep()));
    }

    [Theory]
    [InlineData("fit Title Plate", "a place is written as fit TEXT BOX and the texts that it shows")]
    [InlineData("fit Title Plates SURE", "Shelf has no layer Plates")]
    [InlineData("fit Plate Plate SURE", "Plate shows no text")]
    [InlineData("fit Title Plate SURELY", "there is no text SURELY")]
    [InlineData("fit Title Plate Things.size", "Things.tsv(1) column: the column size is missing")]
    public void APlaceThatIsNoneIsNamed(string place, string expected)
    {
        using var project = Shelf(place);
        Assert.Contains(project.Build(new PlaceStep()), fault => fault.Contains(expected, StringComparison.Ordinal));
    }
}

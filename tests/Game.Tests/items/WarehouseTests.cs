using Game.Tests.Play;
using static PlayHost.KitchenVisit;
using static PlayHost.Wording;

namespace Game.Tests.Items;

public sealed class WarehouseTests
{
    static List<QvUtil.IElementBase> Shelves => Entries("WareHouseList");

    [Fact]
    public void EachTabHasItsOwnOrderAndEveryStackItsPopup()
    {
        const int Plenty = 7;
        using var game = GameHost.AtHome(with: account => account.AllMaterials(5).Material(Plenty, 900).AllItems(2));
        game.Tap("SubMenuButton")
            .Tap("WarehouseButton")
            .UntilOn(Home.SubScene.Warehouse)
            .Sort("PossessionTapArea")
            .Picture("Warehouse");
        Assert.Equal(Plenty, UserData.Material[Shelves[0].UID].MaterialId);
        RestTests.Rest(game);
        game.TapEntry(0, Cell).Layer("CloseButton");
        Assert.Contains(MasterData.Material[Plenty].text, Shown.AllTexts());

        // The sample world hides no item.
        MasterData.Item.Values[0].visible_flag = 0;
        game.CloseBy("CloseButton").Tap("TabButtonR").Wait(.2f).Picture("WarehouseItems");
        var visible = UserData.Item.Values.Where(item => item.Mst.visible_flag == 1).OrderBy(item => item.Mst.sort_id);
        Assert.Equal(visible.Select(item => item.UID), Shelves.Select(entry => entry.UID));
        Assert.True(Shelves.Count < UserData.Item.Count);
        game.LongPressEntry(Shelves.Count - 1, Cell).Layer("CloseButton");
        Assert.Contains(visible.Last().Mst.text, Shown.AllTexts());

        game.CloseBy("CloseButton").Tap("TabButtonC").Wait(.1f);
        Assert.Equal(UserData.Sake.Keys, Shelves.Select(entry => entry.UID));
        foreach (var item in MasterData.Item.Values) item.visible_flag = 0;
        game.Tap("TabButtonR").Picture("WarehouseEmpty");
        Assert.Equal(Text(Id.SYSTEM_TEXT.WAREHOUSE_ITEM_NONE), Shown.Text("NoItemText"));
        game.Tap("TabButtonL").Wait(.1f);
        Assert.Equal(["", Text(Id.SYSTEM_TEXT.SORT_NAME_QUANTITY)], Texts("NoItemText", "SortButtonText"));
    }
}

namespace Game.Tests.Ui;

/// <summary>Things that a player of the built world might hold, one of each kind at least.</summary>
static class Holdings
{
    public const long Chara = 101, Strong = 102, Food = 201, Card = 301, Arms = 401, Material = 501, Sake = 601, Item = 701;

    public static void Fill()
    {
        UserData.Chara.SetData(
        [
            new() { uid = Chara, cid = 1001, rank = 1, lv = 12, elm = 1, skin = 1, isnew = true, usl = 1 },
            new() { uid = Strong, cid = 1002, rank = 2, lv = 80, elm = 3, skin = 1, str = 20, vit = 20, tec = 20, men = 20, usl = 5, fav = true, gs1 = 1, gsl1 = 3 },
        ]);
        UserData.Foods.SetData([new() { uid = Food, fid = 1, lv = 5, ecuid = Strong, fav = true, isnew = true }]);
        UserData.Card.SetData([new() { uid = Card, cid = 8001, isnew = true }]);
        UserData.Arms.SetData([new() { uid = Arms, aid = 3001, qty = 7 }]);
        UserData.Material.SetData([new() { uid = Material, mid = 1, qty = 250 }]);
        UserData.Sake.SetData([new() { uid = Sake, sid = 1, qty = 3 }]);
        UserData.Item.SetData([new() { uid = Item, iid = 7, qty = 1 }]);
        UserData.Deck.SetData([new() { uid = 1, num = 0, lcuid = Strong, name = "一番蔵", charas = [Chara], cards = [Card], arms = [Arms] }]);
        UserData.Chara.UpdateDeckNumber();
        UserData.Card.UpdateDeckNumber();
        UserData.Chara.UpdateFoodUID();
    }
}

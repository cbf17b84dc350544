/*
 * Fills UserData with a small set of possessions that refer to each other, for tests that draw
 * held things by uid. Master data must be loaded before Fill, which takes its rows by position and
 * so needs at least two characters and one row in each of the other tables. Calling it replaces
 * what the lists held.
 */
namespace Game.Tests.Ui;

/// <summary>Things that a player of the built world might hold, one of each kind at least.</summary>
static class Holdings
{
    /// <summary>
    /// No uid is used for two kinds, so one passed to the wrong kind finds no row of this set.
    /// </summary>
    public const long Chara = 101, Strong = 102, Food = 201, Card = 301, Arms = 401, Material = 501, Sake = 601, Item = 701;

    public static void Fill()
    {
        var chara = MasterData.Chara.GetIndex(0).id;
        var other = MasterData.Chara.GetIndex(1).id;
        var skill = MasterData.GenericSkill.GetIndex(0).id;
        var rank = MasterData.CharaRank.Values.Max(row => row.id);
        // The two characters are opposites: one new, at rank 1 and without a generic skill, the
        // other a favourite at the highest rank with raised parameters and a skill.
        UserData.Chara.SetData(
        [
            new() { uid = Chara, cid = chara, rank = 1, lv = 12, elm = 1, skin = 1, isnew = true, usl = 1 },
            new()
            {
                uid = Strong,
                cid = other,
                rank = rank,
                lv = 80,
                elm = 3,
                skin = 1,
                str = 20,
                vit = 20,
                tec = 20,
                men = 20,
                usl = 5,
                fav = true,
                gs1 = skill,
                gsl1 = 3,
            },
        ]);
        UserData.Foods.SetData([new()
        {
            uid = Food,
            fid = MasterData.Foods.GetIndex(0).id,
            lv = 5,
            ecuid = Strong,
            fav = true,
            isnew = true,
        }]);
        UserData.Card.SetData([new() { uid = Card, cid = MasterData.Card.GetIndex(0).id, isnew = true }]);
        UserData.Arms.SetData([new() { uid = Arms, aid = MasterData.Arms.GetIndex(0).id, qty = 7 }]);
        UserData.Material.SetData([new() { uid = Material, mid = MasterData.Material.GetIndex(0).id, qty = 250 }]);
        UserData.Sake.SetData([new() { uid = Sake, sid = MasterData.Sake.GetIndex(0).id, qty = 3 }]);
        UserData.Item.SetData([new() { uid = Item, iid = MasterData.Item.GetIndex(0).id, qty = 1 }]);
        UserData.Deck.SetData([new() { uid = 1, num = 0, lcuid = Strong, name = "一番蔵", charas = [Chara], cards = [Card], arms = [Arms] }]);
        // These three come last, once the characters, cards, dishes and the deck naming them are
        // all set. A row added later belongs above them.
        UserData.Chara.UpdateDeckNumber();
        UserData.Card.UpdateDeckNumber();
        UserData.Chara.UpdateFoodUID();
    }
}

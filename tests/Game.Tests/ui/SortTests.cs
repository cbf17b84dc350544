/*
 * Checks the order and the filtering of SortUtil's sort functions on a few rows of master data.
 * For each case the constructor builds the master tables through World.Begin, the test sets what
 * the player holds in UserData, and the uids or ids that come back are compared in order. Filter
 * is a set of bits: the lowest ask for elements, those from bit 5 up for rarities.
 */
using Game.Tests.Data;
using Network;
using static SortUtil;

namespace Game.Tests.Ui;

/// <summary>Small holdings in the order in which they came, against the order in which a list shows them.</summary>
public sealed class SortTests
{
    const eOrderType Up = eOrderType.Ascending, Down = eOrderType.Descending;

    public SortTests()
    {
        World.Begin(file =>
        {
            // The number that gives a thing its place runs against its id.
            file.Foods = [Food(1, 30, Id.RARITY.RARE_1, 10), Food(2, 20, Id.RARITY.RARE_2, 20), Food(3, 10, Id.RARITY.RARE_5, 20)];
            file.Arms =
            [
                new() { id = 1, sort_id = 2, cooltime_0 = 3, cooltime_9 = 3, cooltime_lv = 2 },
                new() { id = 2, sort_id = 1, cooltime_0 = 2, cooltime_9 = 3, cooltime_lv = 2 },
            ];
            file.Material =
            [
                new() { id = 1, sort_id = 2, material_type = Id.MATERIAL_TYPE.WATER, rarity = Id.RARITY.RARE_1 },
                new() { id = 2, sort_id = 1, material_type = Id.MATERIAL_TYPE.KOME, rarity = Id.RARITY.RARE_2 },
            ];
            file.Chara = [new() { id = 1, sort_id = 2 }, new() { id = 2, sort_id = 1 }];
            // A character's own strength picks the row: 0 stays within 9 and counts as rarity 1,
            // 10 passes 9 and counts as rarity 2.
            file.IndividualValueTables =
            [
                new() { id = 1, status_line = 9, rarity = Id.RARITY.RARE_1 },
                new() { id = 2, status_line = 100, rarity = Id.RARITY.RARE_2 },
            ];
        });

        // Strength is equal at both ends, so a dish's level can't disturb a sort by strength, and
        // foods 2 and 3 tie at 20. The recipe number is the food's id, so item 2 leads to food 2.
        static MasterFoods.Items Food(int id, int sort, Id.RARITY rarity, int strength) =>
            new()
            {
                id = id,
                sort_id = sort,
                rarity = rarity,
                recipe = id,
                lv_max = 10,
                status_type_1 = Id.FOOD_STATUS_TYPE.STRENGTH,
                status1_0 = strength,
                status1_100 = strength,
            };
    }

    /// <summary>
    /// Down by ID puts the smallest sort_id first: food 3 with 10, then 2 with 20, then 1 with 30.
    /// Ties ignore the direction: at level 1, dish 3 comes before 1 both up and down. Quantity
    /// leaves dishes in the order held. Bits 6 and 9 let rarities 2 and 5 through; bit 0 asks for
    /// no rarity, and no dish is left.
    /// </summary>
    [Theory]
    [InlineData(eSortType.ID, Down, 0, "3 32 2 1")]
    [InlineData(eSortType.ID, Up, 0, "1 2 3 32")]
    [InlineData(eSortType.Level, Down, 0, "32 2 3 1")]
    [InlineData(eSortType.Level, Up, 0, "3 1 2 32")]
    [InlineData(eSortType.Str, Down, 0, "3 32 2 1")]
    [InlineData(eSortType.Str, Up, 0, "1 3 32 2")]
    [InlineData(eSortType.Quantity, Down, 0, "1 2 3 32")]
    [InlineData(eSortType.ID, Down, 1 << 6 | 1 << 9, "3 32 2")]
    [InlineData(eSortType.ID, Down, 1 << 0, "")]
    public void Dishes(eSortType type, eOrderType order, int filter, string uids)
    {
        UserData.Foods.SetData([
            new() { uid = 1, fid = 1, lv = 1 },
            new() { uid = 2, fid = 2, lv = 5 },
            new() { uid = 3, fid = 3, lv = 1 },
            new() { uid = 32, fid = 3, lv = 7 },
        ]);
        Assert.Equal(
            uids,
            string.Join(" ", FoodSort(new() { SortType = type, OrderType = order, Filter = filter }).Select(food => food.UID)));
    }

    /// <summary>
    /// Item 2 has quantity 0, so its recipe is missing from each row. By level the pair turns round
    /// with the direction, unlike dishes of equal level.
    /// </summary>
    [Theory]
    [InlineData(eSortType.ID, Down, "3 1")]
    [InlineData(eSortType.Level, Down, "3 1")]
    [InlineData(eSortType.Level, Up, "1 3")]
    [InlineData(eSortType.Str, Up, "1 3")]
    public void Recipes(eSortType type, eOrderType order, string ids)
    {
        UserData.Item.SetData([
            new() { uid = 1, iid = 1, qty = 1 },
            new() { uid = 2, iid = 2, qty = 0 },
            new() { uid = 3, iid = 3, qty = 1 },
        ]);
        Assert.Equal(ids, string.Join(" ", FoodRecipeSort(new() { SortType = type, OrderType = order }).Select(food => food.id)));
    }

    // Characters are filtered by element and by their own rarity, each only when it is asked for.
    [Theory]
    [InlineData(0, "3 1 2 4")]
    [InlineData(1 << 0, "1")]
    [InlineData(1 << 0 | 1 << 1, "3 1")]
    [InlineData(1 << 6, "3 2")]
    [InlineData(1 << 0 | 1 << 6, "")]
    [InlineData(1 << 1 | 1 << 2 | 1 << 6, "3 2")]
    public void Characters(int filter, string uids)
    {
        // Element n answers to bit n - 1. Element and rarity must both fit: 1 << 0 | 1 << 6 finds
        // nobody, as uid 1 has element 1 but only rarity 1.
        UserData.Chara.SetData([Chara(1, 1, 1, 0), Chara(2, 1, 3, 10), Chara(3, 2, 2, 10), Chara(4, 1, -1, 0)]);
        Assert.Equal(uids, string.Join(" ", CharaSort(new() { OrderType = Down, Filter = filter }).Select(chara => chara.UID)));

        static Api.CommonCharaResultData Chara(long uid, int cid, int element, int own)
        {
            var chara = World.Chara(uid, cid);
            chara.elm = element;
            chara.str = own;
            return chara;
        }
    }

    [Fact]
    public void ArmsAndMaterials()
    {
        UserData.Arms.SetData([new() { uid = 1, aid = 1, qty = 5 }, new() { uid = 2, aid = 2, qty = 5, cool = 1 }]);
        UserData.Material.SetData([new() { uid = 1, mid = 1, qty = 5 }, new() { uid = 2, mid = 2, qty = 4 }]);
        // Halfway from 2 to 3, as cool is 1 and cooltime_lv 2; it still comes before the 3 of arms
        // 1.
        Assert.Equal(2.5f, UserData.Arms[2].CoolTime);
        // Filter 32 drops neither arms, though the same bit keeps only rarity 1 among the
        // materials below.
        Assert.Equal([2, 1], ArmsSort(new() { SortType = eSortType.CoolTime, Filter = 32 }).Select(arms => arms.UID));
        // Both quantities are 5, so the smaller sort_id puts arms 2 first.
        Assert.Equal([2, 1], ArmsSort(new() { SortType = eSortType.Quantity, OrderType = Down }).Select(arms => arms.UID));
        Assert.Equal([1, 2], MaterialSort(new() { SortType = eSortType.MaterialType, OrderType = Down }).Select(material => material.UID));
        Assert.Equal([1], MaterialSort(new() { SortType = eSortType.Quantity, Filter = 1 << 5 }).Select(material => material.UID));
    }

    [Fact]
    public void OnlyAListThatWasShownCanChange()
    {
        // Of two records with the same key the later one wins.
        SortUtil.Load([new() { Key = "CharaList", Filter = 1 }, new() { Key = "CharaList", Filter = 2 }]);
        Update(new() { Key = "FoodList", Filter = 3 });
        Assert.Equal([new SortData { Key = "CharaList", Filter = 2 }], SortUtil.Save());
        // GetData adds a default record for a key it doesn't find: Filter is 0, not the 3 that
        // Update dropped, and Save lists FoodList from here on.
        Assert.Equal(new SortData { Key = "FoodList", OrderType = Down }, GetData(eList.FoodList));
        Assert.Equal(["CharaList", "FoodList"], SortUtil.Save().Select(data => data.Key));
    }
}

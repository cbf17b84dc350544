// The sorted and filtered lists of everything that the player holds.
public static partial class SortUtil
{
    static readonly ListOrder<CharaData> Charas = new(static chara => chara.Mst.sort_id, new()
    {
        [eSortType.Rank] = static chara => chara.Rank,
        [eSortType.Level] = static chara => chara.Lv,
        [eSortType.Combat] = static chara => chara.CombatPower,
        [eSortType.Str] = static chara => chara.TotalStr,
        [eSortType.Vit] = static chara => chara.TotalVit,
        [eSortType.Tec] = static chara => chara.TotalTec,
        [eSortType.Men] = static chara => chara.TotalMen,
    }, static (chara, filter) =>
        Passes(filter, eFilterType.RED, chara.Element) && Passes(filter, eFilterType.RARE1, (int)chara.IdvRarity));

    static readonly ListOrder<CardData> Cards = new(static card => card.Mst.sort_id, new()
    {
        [eSortType.Level] = static card => card.Lv,
    }, static (card, filter) => Has(filter, card.Mst.rarity));

    static readonly ListOrder<FoodData> Foods = new(static food => food.Mst.sort_id, new()
    {
        [eSortType.Level] = static food => food.Lv,
        [eSortType.Str] = static food => food.DispStr,
        [eSortType.Vit] = static food => food.DispVit,
        [eSortType.Tec] = static food => food.DispTec,
        [eSortType.Men] = static food => food.DispMen,
    }, static (food, filter) => Has(filter, food.Mst.rarity));

    static readonly ListOrder<MasterFoods.Items> Recipes = new(static food => food.sort_id, new()
    {
        [eSortType.Str] = static food => food.Str(1, -1),
        [eSortType.Vit] = static food => food.Vit(1, -1),
        [eSortType.Tec] = static food => food.Tec(1, -1),
        [eSortType.Men] = static food => food.Men(1, -1),
    }, static (food, filter) => Has(filter, food.rarity));

    static readonly ListOrder<ArmsData> Arms = new(static arms => arms.Mst.sort_id, new()
    {
        [eSortType.Power] = static arms => arms.Power,
        [eSortType.CoolTime] = static arms => arms.CoolTime,
        [eSortType.UseCount] = static arms => arms.UseCount,
        [eSortType.Quantity] = static arms => arms.Quantity,
    });

    static readonly ListOrder<MaterialData> Materials = new(static material => material.Mst.sort_id, new()
    {
        [eSortType.Quantity] = static material => material.Quantity,
        [eSortType.MaterialType] = static material => (int)material.Mst.material_type,
    }, static (material, filter) => Has(filter, material.Mst.rarity));

    static readonly ListOrder<SakeData> Sakes = new(static sake => sake.Mst.sort_id, new()
    {
        [eSortType.Quantity] = static sake => sake.Quantity,
    }, static (sake, filter) => Has(filter, sake.Mst.rarity));

    static readonly ListOrder<ItemData> Items = new(static item => item.Mst.sort_id, new()
    {
        [eSortType.Quantity] = static item => item.Quantity,
    });

    public static List<CharaData> CharaSort(SortData data) => Charas.Sort(UserData.Chara.Values, data);

    public static List<CardData> CardSort(SortData data) => Cards.Sort(UserData.Card.Values, data);

    public static List<FoodData> FoodSort(SortData data) => Foods.Sort(UserData.Foods.Values, data);

    /// <summary>The dishes whose recipe the player has. They have no level: that key means the number.</summary>
    public static List<MasterFoods.Items> FoodRecipeSort(SortData data)
    {
        if (data.SortType == eSortType.Level) data.SortType = eSortType.ID;
        return Recipes.Sort(MasterData.Foods.Values.Where(static food => UserData.Item.CheckHave(food.recipe)), data);
    }

    public static List<ArmsData> ArmsSort(SortData data) => Arms.Sort(UserData.Arms.Values, data);

    public static List<MaterialData> MaterialSort(SortData data) => Materials.Sort(UserData.Material.Values, data);

    public static List<SakeData> SakeSort(SortData data) => Sakes.Sort(UserData.Sake.Values, data);

    public static List<ItemData> ItemSort(SortData data) => Items.Sort(UserData.Item.Values, data);

    static bool Has(int filter, Id.RARITY rarity) => Has(filter, eFilterType.RARE1, (int)rarity);

    /// <summary>The bit of a value from 1 to 5 is set, in the group of five that begins there.</summary>
    static bool Has(int filter, eFilterType group, int value) =>
        value is >= 1 and <= 5 && (filter >> (int)group + value - 1 & 1) != 0;

    /// <summary>As <see cref="Has(int, eFilterType, int)"/>; a group without any bit lets everything pass.</summary>
    static bool Passes(int filter, eFilterType group, int value) =>
        (filter >> (int)group & 31) == 0 || Has(filter, group, value);
}

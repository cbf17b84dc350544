/*
 * Holds dishes by uid and finds them by master id or by the wearer's uid, which each dish stores.
 */
using Network;

/// <summary>The dishes held.</summary>
public sealed class FoodDataList()
    : MarkedDataList<FoodData, Api.CommonFoodResultData>(static record => record.uid, static record => new(record))
{
    public int HolderMax => UserData.Player.FoodHolderMax;

    /// <summary>The box is full.</summary>
    public bool HolderOver => Count >= HolderMax;

    /// <summary>
    /// A new array in held order, empty when none match.
    /// </summary>
    public FoodData[] GetByMasterId(int food_id) => [.. Values.Where(food => food.FoodId == food_id)];

    /// <summary>
    /// Counts worn dishes too; each copy has its own uid.
    /// </summary>
    public int GetQuantity(int food_id) => CountOf(food_id, static (food, id) => food.FoodId == id);

    /// <summary>The dish that the character wears, or null.</summary>
    public FoodData? GetWornBy(long chara_uid) => First(chara_uid, static (food, uid) => food.EquipCUID == uid);

    protected override Api NewFlagDown(long[] uids) => new ApiFoodNewFlagDown(uids);
}

/*
 * Holds characters by uid and refreshes their team numbers and dish links from the team and dish
 * lists.
 */
using Network;

/// <summary>The characters held.</summary>
public sealed class CharaDataList()
    : MarkedDataList<CharaData, Api.CommonCharaResultData>(static record => record.uid, static record => new(record))
{
    public int HolderMax => UserData.Player.CharaHolderMax;

    /// <summary>The box is full.</summary>
    public bool HolderOver => Count >= HolderMax;

    public void UpdateDeckNumber()
    {
        foreach (var chara in Values) chara.UpdateDeckNumber();
    }

    /// <summary>
    /// A character that no dish names gets 0.
    /// </summary>
    public void UpdateFoodUID()
    {
        foreach (var chara in Values) chara.UpdateFoodUID();
    }

    /// <summary>Its dish becomes free.</summary>
    public override void Remove(long uid)
    {
        // Must precede the removal, or the lookup finds nothing and the dish keeps naming its old
        // wearer.
        GetAllowNull(uid)?.FoodsRemove();
        base.Remove(uid);
    }

    /// <summary>
    /// Runs for updates as well as new characters.
    /// </summary>
    protected override void Applied(Api.CommonCharaResultData record) =>
        UserData.Library.AddData((int)Id.ITEM_TYPES.CHARACTER, record.cid);

    protected override Api NewFlagDown(long[] uids) => new ApiCharaNewFlagDown(uids);
}

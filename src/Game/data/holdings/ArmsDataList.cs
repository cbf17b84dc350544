/*
 * Keeps stacks of arms by uid, finds them by master id, and enters the arms of applied records in
 * the library.
 */
using Network;

/// <summary>The arms held.</summary>
public sealed class ArmsDataList()
    : HoldDataList<ArmsData, Api.CommonArmResultData>(static record => record.uid, static record => new(record))
{
    public ArmsData? GetByMasterId(int arms_id) => First(arms_id, static (arms, id) => arms.ArmsId == id);

    /// <summary>
    /// Gives 0 when none is found.
    /// </summary>
    public int GetQuantity(int arms_id) => GetByMasterId(arms_id)?.Quantity ?? 0;

    protected override void Applied(Api.CommonArmResultData record) =>
        UserData.Library.AddData((int)Id.ITEM_TYPES.ARMS, record.aid);
}

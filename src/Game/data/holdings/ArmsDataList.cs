using Network;

/// <summary>The arms held.</summary>
public sealed class ArmsDataList : HoldDataList<ArmsData, Api.CommonArmResultData>
{
    public ArmsData GetByMasterId(int arms_id) => First(arms_id, static (arms, id) => arms.ArmsId == id);

    public int GetQuantity(int arms_id) => GetByMasterId(arms_id)?.Quantity ?? 0;

    protected override long KeyOf(Api.CommonArmResultData record) => record.uid;

    protected override ArmsData Make(Api.CommonArmResultData record) => new(record);

    protected override bool Update(ArmsData held, Api.CommonArmResultData record)
    {
        held.SetData(record);
        return true;
    }

    protected override void Applied(Api.CommonArmResultData record) => UserData.Library.AddData((int)Id.ITEM_TYPES.ARMS, record.aid);
}

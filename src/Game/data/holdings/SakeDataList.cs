using Network;

/// <summary>The sake held.</summary>
public sealed class SakeDataList()
    : HoldDataList<SakeData, Api.CommonSakeResultData>(static record => record.uid, static record => new(record))
{
    public SakeData? GetByMasterId(int sake_id) => First(sake_id, static (sake, id) => sake.SakeId == id);

    public SakeData? GetByGroup(int group, int rarity) =>
        First((group, rarity), static (sake, key) =>
            sake.Mst.sake_group == key.group && (int)sake.Mst.rarity == key.rarity);

    public int GetGroupNum(int group) => Values.Where(sake => sake.Mst.sake_group == group).Sum(sake => sake.Quantity);

    /// <summary>Whether a stack has more than that many.</summary>
    public bool CheckHave(int sake_id, int count) =>
        First((sake_id, count), static (sake, key) => sake.SakeId == key.sake_id && sake.Quantity > key.count) != null;

    public int GetQuantity(int sake_id) => GetByMasterId(sake_id)?.Quantity ?? 0;
}

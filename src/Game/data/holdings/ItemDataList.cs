using Network;

/// <summary>The items held.</summary>
public sealed class ItemDataList : HoldDataList<ItemData, Api.CommonItemResultData>
{
    public ItemData GetByMasterId(int item_id) => First(item_id, static (item, id) => item.ItemId == id);

    public bool CheckHave(int item_id) => First(item_id, static (item, id) => item.ItemId == id && item.Quantity > 0) != null;

    /// <summary>Capped, as it is shown.</summary>
    public int GetQuantity(int item_id) => GetByMasterId(item_id)?.DispQuantity ?? 0;

    protected override long KeyOf(Api.CommonItemResultData record) => record.uid;

    protected override ItemData Make(Api.CommonItemResultData record) => new(record);

    protected override bool Update(ItemData held, Api.CommonItemResultData record)
    {
        held.SetData(record);
        return true;
    }
}

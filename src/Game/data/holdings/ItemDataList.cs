using Network;

/// <summary>The items held.</summary>
public sealed class ItemDataList()
    : HoldDataList<ItemData, Api.CommonItemResultData>(static record => record.uid, static record => new(record))
{
    public ItemData? GetByMasterId(int item_id) => First(item_id, static (item, id) => item.ItemId == id);

    public bool CheckHave(int item_id) =>
        First(item_id, static (item, id) => item.ItemId == id && item.Quantity > 0) != null;

    /// <summary>Capped, as it is shown.</summary>
    public int GetQuantity(int item_id) => GetByMasterId(item_id)?.DispQuantity ?? 0;
}

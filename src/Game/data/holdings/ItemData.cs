using Network;

/// <summary>A stack of items.</summary>
public sealed class ItemData : StackData, IUpdated<Api.CommonItemResultData>
{
    public ItemData(Api.CommonItemResultData record) => (UID, ItemId, Quantity, IsNew) = (record.uid, record.iid, record.qty, record.isnew);

    public ItemData(ItemData other) => (UID, ItemId, Quantity, IsNew) = (other.UID, other.ItemId, other.Quantity, other.IsNew);

    public int ItemId { get; set; }

    public void SetData(Api.CommonItemResultData record) => (Quantity, IsNew) = (record.qty, record.isnew);

    public MasterItem.Items Mst => MasterData.Item[ItemId];

    public override int DispQuantity => Math.Min(Quantity, MasterData.Constants[Id.CONSTANTS.MAX_ITEM_COUNT]);
}

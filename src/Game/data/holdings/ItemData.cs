using Network;

/// <summary>A stack of items.</summary>
public sealed class ItemData : StackData, IUpdated<Api.CommonItemResultData>
{
    public ItemData(Api.CommonItemResultData record)
    {
        UID = record.uid;
        ItemId = record.iid;
        Quantity = record.qty;
        IsNew = record.isnew;
    }

    public ItemData(ItemData other)
    {
        UID = other.UID;
        ItemId = other.ItemId;
        Quantity = other.Quantity;
        IsNew = other.IsNew;
    }

    public int ItemId { get; set; }

    public void SetData(Api.CommonItemResultData record)
    {
        Quantity = record.qty;
        IsNew = record.isnew;
    }

    public MasterItem.Items Mst => MasterData.Item[ItemId];

    public override int DispQuantity => Math.Min(Quantity, MasterData.Constants[Id.CONSTANTS.MAX_ITEM_COUNT]);
}

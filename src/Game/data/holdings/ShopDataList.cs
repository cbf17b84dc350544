using Network;

/// <summary>The line-ups of the item shop, by <see cref="MasterShopList"/> id.</summary>
public sealed class ShopDataList()
    : HoldDataList<ShopData, ApiGetAllShopList.ResultShopListData>(
        static record => record.id, static record => new(record));

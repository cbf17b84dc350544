using Network;

/// <summary>The line-ups of the item shop, by <see cref="MasterShopList"/> id.</summary>
public sealed class ShopDataList : HoldDataList<ShopData, ApiGetAllShopList.ResultShopListData>
{
    protected override long KeyOf(ApiGetAllShopList.ResultShopListData record) => record.id;

    protected override ShopData Make(ApiGetAllShopList.ResultShopListData record) => new(record);
}

/*
 * Sends a line-up id to shop/list_reload. The reply holds the whole line-up in the record type of
 * ApiGetAllShopList, so one handler can read both; currency can be null.
 */
namespace Network;

/// <summary>Reloads a daily line-up for premium currency.</summary>
public sealed class ApiShopReload : Api<ApiShopReload.ResultData>
{
    public const string method = "shop/list_reload";

    public ApiShopReload(int shopListId) : base(method, new SendData { shop_list_id = shopListId }) { }

    [WireRecord] public sealed class SendData { public int shop_list_id; }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public ApiGetAllShopList.ResultShopListData shop_list;
        public CommonCurrencyResultData? currency;
    }
}

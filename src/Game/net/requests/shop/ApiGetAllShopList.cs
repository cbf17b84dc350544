namespace Network;

/// <summary>Fetches the line-ups of the item shop.</summary>
public sealed class ApiGetAllShopList : Api<ApiGetAllShopList.ResultData>
{
    public const string method = "shop/get_list";

    public ApiGetAllShopList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    /// <summary>What every shop entry tells; never sent on its own.</summary>
    public abstract class ResultShopBaseData
    {
        public int id;
        public int buy; // bought so far
        public int dbuy; // bought today
    }

    [WireRecord] public class ResultShopData : ResultShopBaseData { }

    [WireRecord]
    public class ResultPayShopData : ResultShopBaseData
    {
        public string? next; // when it can be bought again; null without a wait
    }

    [WireRecord]
    public sealed class ResultShopListData
    {
        public int id;
        public bool daily;
        public int reload;
        public int cost; // of a reload, in premium currency
        public ResultPayShopData[]? pay_shop;
        public ResultShopData[]? shop;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public ResultShopListData[] shop_list; }
}

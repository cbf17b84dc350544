/*
 * Posts an empty body to shop/get_pay_list; its entry type adds no fields and inherits id,
 * counters and next from ApiGetAllShopList. The array itself can be null.
 */
namespace Network;

/// <summary>Fetches the packs of premium currency.</summary>
public sealed class ApiGetPayShopList : Api<ApiGetPayShopList.ResultData>
{
    public const string method = "shop/get_pay_list";

    public ApiGetPayShopList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultPayShopData : ApiGetAllShopList.ResultPayShopData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public ResultPayShopData[]? pay_shops; }
}

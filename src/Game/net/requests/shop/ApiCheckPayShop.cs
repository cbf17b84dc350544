namespace Network;

/// <summary>Asks whether a pack may be bought, before the store takes any money.</summary>
public sealed class ApiCheckPayShop : Api<ApiCheckPayShop.ResultData>
{
    public const string method = "shop/check_pay_item";

    public ApiCheckPayShop(int payShopId) : base(method, new SendData { pay_shop_id = payShopId }) { }

    [WireRecord] public sealed class SendData { public int pay_shop_id; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public bool success; }
}

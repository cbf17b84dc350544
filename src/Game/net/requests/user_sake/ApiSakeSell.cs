namespace Network;

/// <summary>Sells sake.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiSakeSell : Api<ApiSakeSell.ResultData>
{
    public const string method = "user_sake/sell";

    public ApiSakeSell(SellInfo[] sellInfo) : base(method, new SendData { sell_info = sellInfo }) { }

    [WireRecord] public sealed class SendData { public SellInfo[] sell_info; }

    [WireRecord]
    public sealed class SellInfo
    {
        public long uid;
        public int qty;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? receive; }
}

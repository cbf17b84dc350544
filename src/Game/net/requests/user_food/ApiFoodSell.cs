/*
 * Sells several foods in one request, named by uid; what the reply returns in receive may be null,
 * so check it first.
 */
namespace Network;

/// <summary>Sells foods.</summary>
public sealed class ApiFoodSell : Api<ApiFoodSell.ResultData>
{
    public const string method = "user_food/sell";

    public ApiFoodSell(long[] foodUids) : base(method, new SendData { food_uids = foodUids }) { }

    [WireRecord] public sealed class SendData { public long[] food_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? receive; }
}

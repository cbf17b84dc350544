/*
 * Sends a shop entry id and a count to shop/buy_item in a single request.
 */
namespace Network;

/// <summary>Buys from the item shop.</summary>
public sealed class ApiBuyItem : Api<ApiBuyItem.ResultData>
{
    public const string method = "shop/buy_item";

    public ApiBuyItem(int shopId, int count) : base(method, new SendData { shop_id = shopId, count = count }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int shop_id;
        public int count;
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        /// <summary>
        /// Both sides of the trade share one record type, and either can be null, so check each
        /// before applying it.
        /// </summary>
        public CommonReceiveResultData? receive;
        public CommonReceiveResultData? reduce;
    }
}

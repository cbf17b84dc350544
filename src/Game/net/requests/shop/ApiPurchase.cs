/*
 * Turns a store transaction into a request to shop/buy_pay_item and returns the goods in receive,
 * which can be null. The proof of purchase travels in a nested record, while the pack id sits
 * beside it.
 */
namespace Network;

/// <summary>Reports a finished store purchase, which the server answers with the goods.</summary>
public sealed class ApiPurchase : Api<ApiPurchase.ResultData>
{
    public const string method = "shop/buy_pay_item";

    /// <summary>
    /// Every value comes from the one TransactionKey, so receipt and pack id can't be mixed between
    /// purchases; signature and receipt_json may be null.
    /// </summary>
    public ApiPurchase(IAP.Purchaser.TransactionKey purchase)
        : base(method, new SendData
        {
            purchase_datas = new SendPurchaseData
            {
                order_id = purchase.OrderId,
                receipt_id = purchase.Receipt,
                signature = purchase.Signature,
                receipt_json = purchase.ReceiptJson,
            },
            pay_shop_id = purchase.Id,
        })
    { }

    [WireRecord]
    public sealed class SendPurchaseData
    {
        public bool is_sandbox;
        public string order_id;
        public string receipt_id;
        public string? signature;
        public string? receipt_json;
    }

    [WireRecord]
    public sealed class SendData
    {
        public SendPurchaseData purchase_datas;
        public int pay_shop_id;
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonReceiveResultData? receive;
        public int month_pay;
    }
}

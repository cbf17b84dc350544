/*
 * Sends an item id and a quantity to debug_item/item_change and gets that one item back; neither
 * value is checked here, so zero or negative numbers go out unchanged.
 */
namespace Network;

/// <summary>Changes the quantity of one item kind.</summary>
public sealed class DebugApiItemChange : DebugApi<DebugApiItemChange.ResultData>
{
    public const string method = "debug_item/item_change";

    public DebugApiItemChange(int itemId, int quantity)
        : base(method, new SendData { item_id = itemId, quantity = quantity }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int item_id;
        public int quantity;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonItemResultData item; }
}

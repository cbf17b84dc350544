/*
 * Sends one quantity, with no item id, to debug_item/all_item_change; the reply type carries the
 * items as an array, unlike the single item of DebugApiItemChange.
 */
namespace Network;

/// <summary>Changes the quantity of every item kind.</summary>
public sealed class DebugApiAllItemChange : DebugApi<DebugApiAllItemChange.ResultData>
{
    public const string method = "debug_item/all_item_change";

    public DebugApiAllItemChange(int quantity) : base(method, new SendData { quantity = quantity }) { }

    [WireRecord] public sealed class SendData { public int quantity; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonItemResultData[] items; }
}

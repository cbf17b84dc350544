/*
 * Sends a sake id and a quantity to debug_sake/sake_change and gets that one sake back; neither
 * value is checked here, so zero or negative numbers go out unchanged.
 */
namespace Network;

/// <summary>Changes the quantity of one sake kind.</summary>
public sealed class DebugApiSakeChange : DebugApi<DebugApiSakeChange.ResultData>
{
    public const string method = "debug_sake/sake_change";

    public DebugApiSakeChange(int sakeId, int quantity)
        : base(method, new SendData { sake_id = sakeId, quantity = quantity }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int sake_id;
        public int quantity;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonSakeResultData sake; }
}

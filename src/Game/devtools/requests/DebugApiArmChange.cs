/*
 * Sends an arm kind and a quantity to debug_arms/arm_change and gets that one arm back; neither
 * value is checked here, so zero or negative numbers go out unchanged.
 */
namespace Network;

/// <summary>Changes the quantity of one arm kind.</summary>
public sealed class DebugApiArmChange : DebugApi<DebugApiArmChange.ResultData>
{
    public const string method = "debug_arms/arm_change";

    public DebugApiArmChange(int armsId, int quantity)
        : base(method, new SendData { arms_id = armsId, quantity = quantity }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int arms_id;
        public int quantity;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonArmResultData arm; }
}

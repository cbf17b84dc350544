/*
 * Sends one quantity, with no arm id, to debug_arms/all_arm_change; the reply type carries the
 * arms as an array, unlike the single arm of DebugApiArmChange.
 */
namespace Network;

/// <summary>Changes the quantity of every arm kind.</summary>
public sealed class DebugApiAllArmChange : DebugApi<DebugApiAllArmChange.ResultData>
{
    public const string method = "debug_arms/all_arm_change";

    public DebugApiAllArmChange(int quantity) : base(method, new SendData { quantity = quantity }) { }

    [WireRecord] public sealed class SendData { public int quantity; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonArmResultData[] arms; }
}

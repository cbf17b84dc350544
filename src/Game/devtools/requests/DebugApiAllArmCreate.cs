/*
 * Sends an empty body to debug_arms/all_arm_create, since there is nothing to choose, and takes
 * the arms back as an array in ResultData.
 */
namespace Network;

/// <summary>Creates every arm kind.</summary>
public sealed class DebugApiAllArmCreate : DebugApi<DebugApiAllArmCreate.ResultData>
{
    public const string method = "debug_arms/all_arm_create";

    public DebugApiAllArmCreate() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonArmResultData[] arms; }
}

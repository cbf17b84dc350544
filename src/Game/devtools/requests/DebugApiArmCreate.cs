/*
 * Sends only the id of the kind to debug_arms/arm_create, without a level or quantity, and
 * receives a single arm result in ResultData.
 */
namespace Network;

/// <summary>Creates one arm of a kind.</summary>
public sealed class DebugApiArmCreate : DebugApi<DebugApiArmCreate.ResultData>
{
    public const string method = "debug_arms/arm_create";

    public DebugApiArmCreate(int armsId) : base(method, new SendData { arms_id = armsId }) { }

    [WireRecord] public sealed class SendData { public int arms_id; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonArmResultData arm; }
}

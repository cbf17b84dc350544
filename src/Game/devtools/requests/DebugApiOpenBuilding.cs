/*
 * Sends an empty body to debug_building/open_building, so the caller cannot name the building and
 * learns which one it is from the reply.
 */
namespace Network;

/// <summary>Opens a brewing building.</summary>
public sealed class DebugApiOpenBuilding : DebugApi<DebugApiOpenBuilding.ResultData>
{
    public const string method = "debug_building/open_building";

    public DebugApiOpenBuilding() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonBuildingResultData building; }
}

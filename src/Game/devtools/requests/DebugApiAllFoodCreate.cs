/*
 * Sends an empty body to debug_food/all_food_create, so the caller passes no ids, and receives the
 * foods as an array in ResultData.
 */
namespace Network;

/// <summary>Creates every food.</summary>
public sealed class DebugApiAllFoodCreate : DebugApi<DebugApiAllFoodCreate.ResultData>
{
    public const string method = "debug_food/all_food_create";

    public DebugApiAllFoodCreate() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonFoodResultData[] foods; }
}

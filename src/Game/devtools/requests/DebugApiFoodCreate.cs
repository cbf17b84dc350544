/*
 * Sends only the food's id to debug_food/food_create, without a level, and receives a single food
 * result, where DebugApiAllFoodCreate gets an array.
 */
namespace Network;

/// <summary>Creates one food.</summary>
public sealed class DebugApiFoodCreate : DebugApi<DebugApiFoodCreate.ResultData>
{
    public const string method = "debug_food/food_create";

    public DebugApiFoodCreate(int foodId) : base(method, new SendData { food_id = foodId }) { }

    [WireRecord] public sealed class SendData { public int food_id; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonFoodResultData food; }
}

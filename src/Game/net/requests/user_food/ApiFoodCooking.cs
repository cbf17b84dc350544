/*
 * Sends just the food id, an int rather than the long uid of a held food; the returned food may be
 * null.
 */
namespace Network;

/// <summary>Cooks a dish from its recipe.</summary>
public sealed class ApiFoodCooking : Api<ApiFoodCooking.ResultData>
{
    public const string method = "user_food/cooking";

    public ApiFoodCooking(int foodId) : base(method, new SendData { food_id = foodId }) { }

    [WireRecord] public sealed class SendData { public int food_id; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonFoodResultData? food; }
}

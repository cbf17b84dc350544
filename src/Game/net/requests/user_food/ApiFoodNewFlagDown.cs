/*
 * Takes several food uids in one request, so marks can be cleared together; the reply adds nothing
 * to the common result body.
 */
namespace Network;

/// <summary>Clears the "new" mark of foods.</summary>
public sealed class ApiFoodNewFlagDown : Api<ApiFoodNewFlagDown.ResultData>
{
    public const string method = "user_food/new_flag_down";

    public ApiFoodNewFlagDown(long[] foodUids) : base(method, new SendData { food_uids = foodUids }) { }

    [WireRecord] public sealed class SendData { public long[] food_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}

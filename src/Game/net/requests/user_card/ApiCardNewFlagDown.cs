/*
 * Sends an array of card uids to user_card/new_flag_down, so one request covers many cards; the
 * reply adds no fields.
 */
namespace Network;

/// <summary>Clears the "new" mark of cards.</summary>
public sealed class ApiCardNewFlagDown : Api<ApiCardNewFlagDown.ResultData>
{
    public const string method = "user_card/new_flag_down";

    public ApiCardNewFlagDown(long[] cardUids) : base(method, new SendData { card_uids = cardUids }) { }

    [WireRecord] public sealed class SendData { public long[] card_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}

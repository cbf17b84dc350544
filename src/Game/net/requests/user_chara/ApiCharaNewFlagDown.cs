/*
 * Takes several character uids in one request, so marks can be cleared together; the reply adds
 * nothing to the common result body.
 */
namespace Network;

/// <summary>Clears the "new" mark of characters.</summary>
public sealed class ApiCharaNewFlagDown : Api<ApiCharaNewFlagDown.ResultData>
{
    public const string method = "user_chara/new_flag_down";

    public ApiCharaNewFlagDown(long[] charaUids) : base(method, new SendData { chara_uids = charaUids }) { }

    [WireRecord] public sealed class SendData { public long[] chara_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}

/*
 * Sells several characters in one request, named by uid; what the reply returns in receive may be
 * null, so check it first.
 */
namespace Network;

/// <summary>Sells characters.</summary>
public sealed class ApiCharaSell : Api<ApiCharaSell.ResultData>
{
    public const string method = "user_chara/sell";

    public ApiCharaSell(long[] charaUids) : base(method, new SendData { chara_uids = charaUids }) { }

    [WireRecord] public sealed class SendData { public long[] chara_uids; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? receive; }
}

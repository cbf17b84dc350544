/*
 * Sends the uid of one present to present/receive and hands back its reward, which can be null and
 * needs a check.
 */
namespace Network;

/// <summary>Receives one present.</summary>
public sealed class ApiPresentReceive : Api<ApiPresentReceive.ResultData>
{
    public const string method = "present/receive";

    public ApiPresentReceive(int boxUid) : base(method, new SendData { box_uid = boxUid }) { }

    [WireRecord] public sealed class SendData { public int box_uid; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? reward; }
}

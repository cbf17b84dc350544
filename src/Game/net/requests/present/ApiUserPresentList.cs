/*
 * Posts an empty body to present/get_list; each entry describes one present, whose uid is what
 * ApiPresentReceive takes to collect it.
 */
namespace Network;

/// <summary>Fetches the present box.</summary>
public sealed class ApiUserPresentList : Api<ApiUserPresentList.ResultData>
{
    public const string method = "present/get_list";

    public ApiUserPresentList() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonPresentBoxResultData[] presents; }
}

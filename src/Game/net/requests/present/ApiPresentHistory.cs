/*
 * Posts an empty body to present/get_history and gets back an array of the same record type that
 * ApiUserPresentList returns.
 */
namespace Network;

/// <summary>Fetches the presents received so far.</summary>
public sealed class ApiPresentHistory : Api<ApiPresentHistory.ResultData>
{
    public const string method = "present/get_history";

    public ApiPresentHistory() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonPresentBoxResultData[] presents; }
}

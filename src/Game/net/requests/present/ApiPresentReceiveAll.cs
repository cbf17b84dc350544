namespace Network;

/// <summary>Receives every present that fits.</summary>
public sealed class ApiPresentReceiveAll : Api<ApiPresentReceiveAll.ResultData>
{
    public const string method = "present/receive_all";

    public ApiPresentReceiveAll() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonReceiveResultData? rewards;
        public int[]? not_received_uids; // presents that stay in the box
    }
}

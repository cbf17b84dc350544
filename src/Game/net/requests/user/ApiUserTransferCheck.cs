namespace Network;

/// <summary>Names the player behind a transfer code, so that taking over the account can be confirmed.</summary>
public sealed class ApiUserTransferCheck : Api<ApiUserTransferCheck.ResultData>
{
    public const string method = "user/transfer_check";

    public ApiUserTransferCheck(string code, string pass) : base(method, new SendData { code = code, pass = pass }) { }

    [WireRecord]
    public sealed class SendData
    {
        public string code;
        public string pass;
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public bool success;
        public string name;
    }
}

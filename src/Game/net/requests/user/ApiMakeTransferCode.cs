namespace Network;

/// <summary>Issues a transfer code for the password that the player chose.</summary>
public sealed class ApiMakeTransferCode : Api<ApiMakeTransferCode.ResultData>
{
    public const string method = "user/make_transfer_code";

    public ApiMakeTransferCode(string pass) : base(method, new SendData { pass = pass }) { }

    [WireRecord] public sealed class SendData { public string pass; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public string code; }
}

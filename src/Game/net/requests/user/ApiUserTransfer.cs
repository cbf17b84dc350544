/*
 * Sends a transfer code and its password to user/transfer, with the same device details that
 * ApiCreate sends. The reply holds only the account's hash, which isn't stored here: the caller
 * must keep it and log in with it.
 */
using Engine;

namespace Network;

/// <summary>Takes over an account on this device.</summary>
public sealed class ApiUserTransfer : Api<ApiUserTransfer.ResultData>
{
    public const string method = "user/transfer";

    public ApiUserTransfer(string code, string pass)
        : base(method, new SendData
        {
            code = code,
            pass = pass,
            language = Device.Language,
            duid = Device.Id,
            model = Device.Model,
            os = WebUtility.GetOs(),
            idfa = WebUtility.GetIdfa(),
        })
    { }

    [WireRecord]
    public sealed class SendData
    {
        public string code;
        public string pass;
        public int language;
        public string duid;
        public string model;
        public string os;
        public string idfa;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public string hash; }
}

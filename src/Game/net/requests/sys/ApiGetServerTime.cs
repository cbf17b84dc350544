/*
 * Posts an empty body to sys/get_server_time; the clock comes back as a string, so parsing it is
 * left to the caller.
 */
namespace Network;

/// <summary>Asks for the server's clock.</summary>
public sealed class ApiGetServerTime : Api<ApiGetServerTime.ResultData>
{
    public const string method = "sys/get_server_time";

    public ApiGetServerTime() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public string time; }
}

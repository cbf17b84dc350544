namespace Network;

/// <summary>Tells the server that this device is about to clear its cache.</summary>
public sealed class ApiDeleteCache : Api<ApiDeleteCache.ResultData>
{
    public const string method = "user/delete_cache";

    public ApiDeleteCache() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}

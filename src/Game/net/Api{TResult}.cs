namespace Network;

/// <summary>A request whose reply is a record of its own.</summary>
public abstract class Api<TResult> : Api where TResult : Api.ResultBodyBase, new()
{
    protected Api(string method, object sendData) => Method = method;

    protected Api(string url, string method, object sendData) : base(url) => Method = method;

    /// <summary>The decoded reply; an empty record until then.</summary>
    public TResult Result { get; protected set; } = new();
}

/// <summary>A request whose reply holds nothing of its own: a reply that can't be read counts as an empty one.</summary>
public abstract class ForgivingApi<TResult> : Api<TResult> where TResult : Api.ResultBodyBase, new()
{
    protected ForgivingApi(string method, object sendData) : base(method, sendData) { }
}

namespace Network;

/// <summary>
/// A request that changes the account for a developer's test; the challenge progress in its reply is not applied.
/// </summary>
public abstract class DebugApi<TResult> : Api<TResult> where TResult : Api.ResultBodyBase, new()
{
    protected DebugApi(string method, object sendData) : base(method, sendData) { }

    public override void Finish(byte[] body)
    {
        base.Finish(body);
        SetBodyBase(null);
    }
}

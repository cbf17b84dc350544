/*
 * Wraps one adventure id in a send record and hands it to the base class with the route; the reply
 * is typed by ResultData.
 */
namespace Network;

/// <summary>Reports an adventure as played.</summary>
public sealed class ApiAdvComplete : Api<ApiAdvComplete.ResultData>
{
    public const string method = "adventure/complete";

    public ApiAdvComplete(int advId) : base(method, new SendData { adv_id = advId }) { }

    [WireRecord] public sealed class SendData { public int adv_id; }

    /// <summary>
    /// The keys are reward, then chals from the base; renaming a field changes its key on the wire.
    /// </summary>
    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? reward; }
}

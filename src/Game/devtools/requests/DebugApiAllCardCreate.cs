/*
 * Sends an empty body to debug_card/all_card_create, so the caller passes no ids, and receives the
 * cards as an array in ResultData.
 */
namespace Network;

/// <summary>Creates every card.</summary>
public sealed class DebugApiAllCardCreate : DebugApi<DebugApiAllCardCreate.ResultData>
{
    public const string method = "debug_card/all_card_create";

    public DebugApiAllCardCreate() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCardResultData[] cards; }
}

/*
 * Sends only the card's id to debug_card/card_create, without a quantity, and receives a single
 * card result, where DebugApiAllCardCreate gets an array.
 */
namespace Network;

/// <summary>Creates one card.</summary>
public sealed class DebugApiCardCreate : DebugApi<DebugApiCardCreate.ResultData>
{
    public const string method = "debug_card/card_create";

    public DebugApiCardCreate(int cardId) : base(method, new SendData { card_id = cardId }) { }

    [WireRecord] public sealed class SendData { public int card_id; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonCardResultData card; }
}

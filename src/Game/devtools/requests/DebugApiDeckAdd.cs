/*
 * Sends an empty body to debug_deck/add_deck, so the caller chooses nothing about the team, and
 * receives one deck result.
 */
namespace Network;

/// <summary>Adds a team.</summary>
public sealed class DebugApiDeckAdd : DebugApi<DebugApiDeckAdd.ResultData>
{
    public const string method = "debug_deck/add_deck";

    public DebugApiDeckAdd() : base(method, new SendData()) { }

    [WireRecord] public sealed class SendData { }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonDeckResultData deck; }
}

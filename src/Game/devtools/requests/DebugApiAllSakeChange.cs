/*
 * Sends one quantity, with no sake id, to debug_sake/all_sake_change; the reply type carries the
 * sakes as an array, unlike the single one of DebugApiSakeChange.
 */
namespace Network;

/// <summary>Changes the quantity of every sake kind.</summary>
public sealed class DebugApiAllSakeChange : DebugApi<DebugApiAllSakeChange.ResultData>
{
    public const string method = "debug_sake/all_sake_change";

    public DebugApiAllSakeChange(int quantity) : base(method, new SendData { quantity = quantity }) { }

    [WireRecord] public sealed class SendData { public int quantity; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonSakeResultData[] sakes; }
}

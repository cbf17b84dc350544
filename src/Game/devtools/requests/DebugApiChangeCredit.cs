/*
 * Sends a credit amount to debug_user/change_credit, unchecked on this side, and reads the credit
 * back from the reply's own field.
 */
namespace Network;

/// <summary>Changes the credit.</summary>
public sealed class DebugApiChangeCredit : DebugApi<DebugApiChangeCredit.ResultData>
{
    public const string method = "debug_user/change_credit";

    public DebugApiChangeCredit(int credit) : base(method, new SendData { credit = credit }) { }

    [WireRecord] public sealed class SendData { public int credit; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public int credit; }
}

/*
 * Sends one flag id; the reply adds nothing to the challenge progress that the base carries.
 */
namespace Network;

/// <summary>Completes a progress flag.</summary>
public sealed class ApiFlagComplete : Api<ApiFlagComplete.ResultData>
{
    public const string method = "flag/complete";

    public ApiFlagComplete(int flagId) : base(method, new SendData { flag_id = flagId }) { }

    [WireRecord] public sealed class SendData { public int flag_id; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}

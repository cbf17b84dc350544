/*
 * Names the battle to drop by its log id, the one that ApiBattleStart's reply carries.
 */
namespace Network;

/// <summary>Gives up a battle that was interrupted.</summary>
public sealed class ApiBattleCancel : Api<ApiBattleCancel.ResultData>
{
    public const string method = "battle/cancel";

    public ApiBattleCancel(long logId) : base(method, new SendData { log_id = logId }) { }

    [WireRecord] public sealed class SendData { public long log_id; }

    /// <summary>
    /// Adds no fields of its own, so the reply holds at most the changed challenges from the base.
    /// </summary>
    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}

/*
 * Sends a challenge id with the uids of the goods to hand in, and receives what the action gave or
 * changed.
 */
namespace Network;

/// <summary>Hands in goods to a delivery challenge.</summary>
public sealed class ApiChallengeSupply : Api<ApiChallengeSupply.ResultData>
{
    public const string method = "challenge/supply";

    /// <summary>
    /// The record refers to the caller's array, not to a copy, so a later change to that array
    /// shows in the record too.
    /// </summary>
    public ApiChallengeSupply(int challengeId, long[] supplyUids)
        : base(method, new SendData { challenge_id = challengeId, supply_uids = supplyUids }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int challenge_id;
        /// <summary>
        /// Uids only: no quantities go with them.
        /// </summary>
        public long[] supply_uids;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? reward; }
}

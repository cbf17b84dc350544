/*
 * Sends a challenge id with its new count and state to debug_challenge/change_challenge; the reply
 * type adds no fields of its own, so the new values are not returned in it.
 */
namespace Network;

/// <summary>Changes the count and state of a challenge.</summary>
public sealed class DebugApiChangeChallenge : DebugApi<DebugApiChangeChallenge.ResultData>
{
    public const string method = "debug_challenge/change_challenge";

    public DebugApiChangeChallenge(int challengeId, int count, ChallengeState state)
        : base(method, new SendData { challenge_id = challengeId, count = count, state = state }) { }

    /// <summary>
    /// The members number from 0 to 4 in this order, so one inserted between them would shift those
    /// after it.
    /// </summary>
    public enum ChallengeState
    {
        STATE_NOT_OPEN,
        STATE_NOT_DISP,
        STATE_DISP,
        STATE_CLEAR,
        STATE_RECEIVED,
    }

    [WireRecord]
    public sealed class SendData
    {
        public int challenge_id;
        public int count;
        public ChallengeState state;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { }
}

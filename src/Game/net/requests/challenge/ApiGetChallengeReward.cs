/*
 * Asks for the reward of a single challenge by its id, where ApiGetChallengeRewardAll goes by
 * story.
 */
namespace Network;

/// <summary>Collects the reward of one challenge.</summary>
public sealed class ApiGetChallengeReward : Api<ApiGetChallengeReward.ResultData>
{
    public const string method = "challenge/get_reward";

    public ApiGetChallengeReward(int challengeId) : base(method, new SendData { challenge_id = challengeId }) { }

    [WireRecord] public sealed class SendData { public int challenge_id; }

    /// <summary>
    /// The reply doesn't repeat the challenge id, so the caller has to remember which one it asked
    /// for.
    /// </summary>
    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? reward; }
}

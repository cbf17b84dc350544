namespace Network;

/// <summary>Collects the rewards of every reached challenge of a story.</summary>
public sealed class ApiGetChallengeRewardAll : Api<ApiGetChallengeRewardAll.ResultData>
{
    public const string method = "challenge/get_all_reward";

    public ApiGetChallengeRewardAll(int storyId) : base(method, new SendData { story_id = storyId }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int story_id; // 1 main, 2 daily, 3 event
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonReceiveResultData? rewards;
        public int[] challenge_ids;
    }
}

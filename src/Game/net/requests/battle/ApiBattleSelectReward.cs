namespace Network;

/// <summary>Opens one of the extra rewards offered after a win.</summary>
public sealed class ApiBattleSelectReward : Api<ApiBattleSelectReward.ResultData>
{
    public const string method = "battle/select_reward";

    public ApiBattleSelectReward(long logId, long rewardUid, long itemUid)
        : base(method, new SendData { log_id = logId, reward_uid = rewardUid, item_uid = itemUid }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long log_id;
        public long reward_uid;
        public long item_uid; // 0 while the choice is free or paid with premium currency
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonCurrencyResultData? currency;
        public CommonItemResultData? item;
        public CommonReceiveResultData? reward;
    }
}

namespace Network;

/// <summary>Reports the outcome of a battle and what was used in it.</summary>
public sealed class ApiBattleFinish : Api<ApiBattleFinish.ResultData>
{
    public const string method = "battle/finish";

    public ApiBattleFinish(long logId, BattleResult battleResult, BattleDetailData battleDetail)
        : base(method, new SendData { log_id = logId, battle_result = battleResult, battle_detail = battleDetail }) { }

    public enum BattleResult
    {
        NONE,
        WIN,
        LOSE,
    }

    [WireRecord]
    public sealed class SendData
    {
        public long log_id;
        public BattleResult battle_result;
        public BattleDetailData battle_detail;
    }

    /// <summary>What the player used and defeated. A list without entries is null, not empty.</summary>
    [WireRecord]
    public sealed class BattleDetailData
    {
        public long[]? use_cards; // once for each time it was played
        public long[]? use_charas; // once for each time it was placed
        public BattleDetailArmsData[]? use_arms;
        public BattleDetailEnemyData[]? enemy;
    }

    [WireRecord]
    public sealed class BattleDetailArmsData
    {
        public long uid;
        public int cnt;
    }

    /// <summary>How many enemies of a kind fell, and to what; other causes count in <see cref="cnt"/> alone.</summary>
    [WireRecord]
    public sealed class BattleDetailEnemyData
    {
        public int id;
        public int cnt;
        public int skill;
        public int arms;
        public int normal;
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonExtraRewardData[] ex_rewards;
        public CommonReceiveResultData? first_reward; // null unless this was the first clear
        public int[]? adv_ids; // adventures that this battle opened
    }
}

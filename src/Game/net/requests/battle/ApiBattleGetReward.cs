/*
 * Sends the log id of a battle and takes back the player's experience, rank and stamina along with
 * the characters and teams that the rewards touched.
 */
namespace Network;

/// <summary>Collects the rewards of a won battle.</summary>
public sealed class ApiBattleGetReward : Api<ApiBattleGetReward.ResultData>
{
    public const string method = "battle/get_reward";

    public ApiBattleGetReward(long logId) : base(method, new SendData { log_id = logId }) { }

    [WireRecord] public sealed class SendData { public long log_id; }

    [WireRecord]
    public sealed class AddExpResultData
    {
        public int user;
        public int chara;
    }

    /// <summary>
    /// charas, add_exp and new_decks can be null, so test them before use; stamina is declared as
    /// present. The inherited chals comes last in key order.
    /// </summary>
    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int user_exp;
        public int user_rank;
        public CommonCharaResultData[]? charas;
        public AddExpResultData? add_exp;
        public CommonStaminaResultData stamina;
        public CommonDeckResultData[]? new_decks; // teams that a rank-up opened
    }
}

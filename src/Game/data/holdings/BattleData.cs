/// <summary>The battle in progress: what to fight with which team, and what the server already knows of it.</summary>
public sealed class BattleData
{
    public BattleData() => Clear();

    /// <summary>Rewards to choose from, when the server already has the result.</summary>
    public Network.Api.CommonExtraRewardData[] ExRewards { get; set; }

    /// <summary>-1 = none.</summary>
    public long BattleLogID { get; set; }

    /// <summary>-1 = none.</summary>
    public int QuestID { get; set; }

    /// <summary>-1 = none.</summary>
    public long DeckUID { get; set; }

    public bool IsFinish { get; set; }

    public bool IsFirstReward { get; set; }

    public void Clear()
    {
        QuestID = -1;
        DeckUID = -1;
        Retry();
    }

    /// <summary>The same quest with the same team, as a new battle.</summary>
    public void Retry()
    {
        BattleLogID = -1;
        IsFinish = IsFirstReward = false;
        ExRewards = null!;
    }

    /// <summary>Takes over a battle that the login found unfinished.</summary>
    public void SetData(Network.ApiLogin.BattleRestartInfo? res)
    {
        if (res == null) return;
        BattleLogID = res.log_id;
        QuestID = res.quest_id;
        DeckUID = res.deck_uid;
        IsFinish = res.is_finith;
        ExRewards = res.ex_rewards;
        IsFirstReward = res.first_reward;
    }

    /// <summary>Whether a battle is in progress.</summary>
    public bool Check() => BattleLogID > 0;
}

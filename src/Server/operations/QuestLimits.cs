namespace Server;

/// <summary>The plays of limited quests, bought back before the day's change.</summary>
public static class QuestLimits
{
    public static ApiRecoverQuestLimit.ResultData Recover(Turn turn, ApiRecoverQuestLimit.SendData sent)
    {
        var account = turn.Account;
        if (!MasterData.QuestLimit.ContainsKey(sent.quest_limit_id)) throw new Refusal("limit");
        var limit = MasterData.QuestLimit[sent.quest_limit_id];
        // A limit with a key counts no plays, so the game offers no recovery.
        if (limit.key_item > 0) throw new Refusal("limit");

        var result = new ApiRecoverQuestLimit.ResultData { limit = limit.day_limit };
        var missing = limit.day_limit - Quests.PlaysLeft(account, limit);
        // The day has changed since the player looked.
        if (missing == 0) return result;

        if (sent.item_uid == 0) result.currency = Money.Pay(account, limit.recover_currency);
        else result.item = Money.Take(account, sent.item_uid, limit.recover_item);
        account.LimitPlays[limit.id] = limit.recover_count == 0 ? 0 : Math.Max(0, missing - limit.recover_count);
        result.limit = Quests.PlaysLeft(account, limit);
        return result;
    }
}

using static Network.DebugApiChangeChallenge;

namespace Server;

/// <summary>
/// Debug requests that move the player on: teams, quests, buildings, challenges. They pay no rewards.
/// </summary>
[Operation(Debug = true)]
public static class DebugProgress
{
    public static DebugApiDeckAdd.ResultData AddDeck(Turn turn, DebugApiDeckAdd.SendData _)
    {
        var decks = turn.Account.Decks;
        if (decks.Count >= Rule.Constant(Id.CONSTANTS.MAX_DECK_NUM)) throw new Refusal("full");
        decks.Add(new()
        {
            uid = turn.Account.NextUid(),
            num = decks.Count,
            name = $"チーム{decks.Count + 1}",
            lcuid = decks[0].lcuid,
            charas = [],
            cards = [],
            arms = [],
        });
        return new() { deck = decks[^1] };
    }

    public static DebugApiOpenQuest.ResultData OpenQuest(Turn turn, DebugApiOpenQuest.SendData sent)
    {
        var account = turn.Account;
        ClearTheWayTo(account, DebugRule.Row(MasterData.Quest, sent.quest_id));
        return new()
        {
            fields = [.. MasterData.Field.Values.Where(row => Quests.IsOpen(account, row)).Select(row => row.id)],
            places = [.. MasterData.Region.Values.Where(row => Quests.IsOpen(account, row, turn.Now))
                .Select(row => row.id)],
            quests = [.. MasterData.Quest.Values.Where(row => Quests.IsOpen(account, row, turn.Now))
                .Select(row => row.id)],
        };
    }

    public static DebugApiOpenBuilding.ResultData OpenBuilding(Turn turn, DebugApiOpenBuilding.SendData _) =>
        new() { building = Buildings.Open(turn.Account) };

    public static DebugApiChangeWorkingTime.ResultData ChangeWorkingTime(
        Turn turn, DebugApiChangeWorkingTime.SendData sent)
    {
        var batch = Brewing.Batch(turn.Account, sent.building_uid, sent.num);
        var rest = TimeSpan.FromSeconds(DebugRule.Within(sent.second, 0, int.MaxValue));
        Brewing.Shift(turn.Account, batch, rest - Brewing.Rest(turn, batch));
        // No batch waits longer than its own time.
        if (rest > batch.Length) batch.Length = rest;
        return new() { workings = Brewing.Records(turn, Brewing.Batches(turn.Account, sent.building_uid)) };
    }

    public static ResultData ChangeChallenge(Turn turn, SendData sent)
    {
        var goal = DebugRule.Row(MasterData.Challenges, sent.challenge_id);
        var count = sent.state switch
        {
            ChallengeState.STATE_NOT_OPEN or ChallengeState.STATE_NOT_DISP => 0,
            ChallengeState.STATE_DISP => Math.Min(DebugRule.Within(sent.count, 0, int.MaxValue), goal.goal),
            ChallengeState.STATE_CLEAR or ChallengeState.STATE_RECEIVED => goal.goal,
            _ => throw new Refusal("value"),
        };
        var row = new CommonChallengeResultData
        {
            cid = goal.id,
            cnt = count,
            fin = sent.state == ChallengeState.STATE_RECEIVED,
        };
        turn.Account.Challenges[goal.id] = row;
        turn.Moved(row);
        return new();
    }

    /// <summary>
    /// Marks as cleared what the quest, its region and its field wait for, and what those quests wait for.
    /// </summary>
    static void ClearTheWayTo(Account account, MasterQuest.Items quest)
    {
        var region = MasterData.Region[quest.place];
        int[] conditions = [quest.open_condition, region.open_condition, MasterData.Field[region.field].open_condition];
        foreach (var condition in conditions)
            if (condition > 0 && account.ClearedQuests.Add(condition))
                ClearTheWayTo(account, MasterData.Quest[condition]);
    }
}

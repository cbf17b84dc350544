namespace Server;

/// <summary>The challenges: which ones a player sees, and how far they are.</summary>
public static class Goals
{
    /// <summary>The game counts held goods itself; a reached count would offer them for nothing.</summary>
    static bool IsDelivery(MasterChallenges.Items goal) =>
        goal.action_type is Id.CHALLENGE_ACTION_TYPES.SUPPLY_MATERIAL or Id.CHALLENGE_ACTION_TYPES.SUPPLY_ARMS
            or Id.CHALLENGE_ACTION_TYPES.SUPPLY_SAKE;

    public static CommonChallengeResultData[] List(Account account, DateTime now) =>
        [.. MasterData.Challenges.Values.Where(goal =>
            Rule.Runs(goal.event_id, now) && Received(account, goal.disp_trigger_id))
            .Select(goal => account.Challenges.GetValueOrDefault(goal.id) ?? new() { cid = goal.id })];

    public static void BeginDay(Account account)
    {
        foreach (var goal in MasterData.Challenges.Values)
            if (goal.period_type == Id.CHALLENGE_PERIOD_TYPES.DAILY) account.Challenges.Remove(goal.id);
    }

    /// <summary>Something was done once more, with goods of that id where that matters.</summary>
    public static void Count(Turn turn, Id.CHALLENGE_ACTION_TYPES action, int id = 0, int times = 1) =>
        Move(turn, action, id, count => GameCalc.AddCapped(count, times));

    /// <summary>A number that is reached, not counted.</summary>
    public static void Reach(Turn turn, Id.CHALLENGE_ACTION_TYPES action, int number) =>
        Move(turn, action, 0, count => Math.Max(count, number));

    static void Move(Turn turn, Id.CHALLENGE_ACTION_TYPES action, int id, Func<int, int> next)
    {
        var account = turn.Account;
        foreach (var goal in MasterData.Challenges.Values)
        {
            if (goal.action_type != action || IsDelivery(goal) || goal.param_1 != 0 && goal.param_1 != id) continue;
            if (!Rule.Runs(goal.event_id, turn.Now) || !Received(account, goal.count_trigger_id)) continue;
            var progress = account.Challenges.GetValueOrDefault(goal.id) ?? new() { cid = goal.id };
            if (progress.fin || next(progress.cnt) is var count && count == progress.cnt) continue;
            progress.cnt = count;
            account.Challenges[goal.id] = progress;
            turn.Moved(progress);
        }
    }

    static bool Received(Account account, int challenge) =>
        challenge <= 0 || account.Challenges.GetValueOrDefault(challenge) is { fin: true };
}

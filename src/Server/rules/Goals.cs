namespace Server;

/// <summary>The challenges: which ones a player sees, and how far they are.</summary>
public static class Goals
{
    /// <summary>
    /// Whether the challenge asks for goods. Such a challenge is never counted, because "receive all" would then pay
    /// for it without a delivery.
    /// </summary>
    public static bool IsDelivery(MasterChallenges.Items goal) =>
        goal.action_type is Id.CHALLENGE_ACTION_TYPES.SUPPLY_MATERIAL or Id.CHALLENGE_ACTION_TYPES.SUPPLY_ARMS
            or Id.CHALLENGE_ACTION_TYPES.SUPPLY_SAKE;

    public static CommonChallengeResultData[] List(Account account, DateTime now) =>
        [.. MasterData.Challenges.Values.Where(goal => IsVisible(account, goal, now))
            .Select(goal => Row(account, goal))];

    public static bool IsVisible(Account account, MasterChallenges.Items goal, DateTime now) =>
        Rule.Runs(goal.event_id, now) && Received(account, goal.disp_trigger_id);

    /// <summary>Returns the progress of a challenge. Challenges without progress are not stored.</summary>
    public static CommonChallengeResultData Row(Account account, MasterChallenges.Items goal) =>
        account.Challenges.GetValueOrDefault(goal.id) ?? new() { cid = goal.id };

    public static void BeginDay(Turn turn)
    {
        var daily = MasterData.Challenges.Values.Where(goal => goal.period_type == Id.CHALLENGE_PERIOD_TYPES.DAILY);
        foreach (var goal in daily)
            if (turn.Account.Challenges.Remove(goal.id)) Send(turn, goal);
    }

    /// <summary>
    /// Marks the reward of a challenge as taken, and sends it with the challenges that this makes visible.
    /// </summary>
    public static void Receive(Turn turn, MasterChallenges.Items goal)
    {
        var progress = turn.Account.Challenges[goal.id] = Row(turn.Account, goal);
        progress.fin = true;
        Send(turn, goal);
        foreach (var next in MasterData.Challenges.Values)
            if (next.disp_trigger_id == goal.id) Send(turn, next);
    }

    /// <summary>Counts an action for the challenges that ask for it, or for it with that id.</summary>
    public static void Count(Turn turn, Id.CHALLENGE_ACTION_TYPES action, int id = 0, int times = 1) =>
        Move(turn, action, id, count => GameCalc.AddCapped(count, times));

    /// <summary>Counts a received reward, for the challenges of its own story only.</summary>
    public static void CountReceipt(Turn turn, int story) =>
        Move(turn, Id.CHALLENGE_ACTION_TYPES.CHALLENGE_CLEAR, 0, count => GameCalc.AddCapped(count, 1), story);

    /// <summary>Raises the challenges of an action to a value such as the player's rank.</summary>
    public static void Reach(Turn turn, Id.CHALLENGE_ACTION_TYPES action, int number) =>
        Move(turn, action, 0, count => Math.Max(count, number));

    static void Move(Turn turn, Id.CHALLENGE_ACTION_TYPES action, int id, Func<int, int> next, int? story = null)
    {
        var account = turn.Account;
        foreach (var goal in MasterData.Challenges.Values)
        {
            if (goal.action_type != action || IsDelivery(goal) || goal.param_1 != 0 && goal.param_1 != id) continue;
            if (story != null && goal.story_id != story) continue;
            if (!Rule.Runs(goal.event_id, turn.Now) || !Received(account, goal.count_trigger_id)) continue;
            var progress = Row(account, goal);
            if (progress.fin || next(progress.cnt) is var count && count == progress.cnt) continue;
            progress.cnt = count;
            account.Challenges[goal.id] = progress;
            Send(turn, goal);
        }
    }

    /// <summary>
    /// Tells the game the new progress. The game shows every challenge that it is sent, so hidden ones are left out.
    /// </summary>
    static void Send(Turn turn, MasterChallenges.Items goal)
    {
        if (IsVisible(turn.Account, goal, turn.Now)) turn.Moved(Row(turn.Account, goal));
    }

    static bool Received(Account account, int challenge) =>
        challenge <= 0 || account.Challenges.GetValueOrDefault(challenge) is { fin: true };
}

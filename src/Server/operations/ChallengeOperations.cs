using Kind = Id.CHALLENGE_ACTION_TYPES;

namespace Server;

/// <summary>The rewards of challenges: reported one by one or all at once, or paid for a delivery.</summary>
public static class ChallengeOperations
{
    public static ApiGetChallengeReward.ResultData Report(Turn turn, ApiGetChallengeReward.SendData sent)
    {
        var goal = Find(sent.challenge_id);
        if (CanReport(turn, goal)) return new() { reward = Pay(turn, goal, new(turn)).Record };

        // The player may see a list from before the day's change or before the end of the event.
        var progress = Goals.Row(turn.Account, goal);
        var beganAnew = goal.period_type == Id.CHALLENGE_PERIOD_TYPES.DAILY && !progress.fin && !Goals.IsDelivery(goal);
        if (beganAnew) Days.CheckLogin(turn);
        else if (Rule.Runs(goal.event_id, turn.Now)) throw new Refusal("challenge");
        turn.Moved(progress);
        return new();
    }

    /// <summary>
    /// Rewards all finished challenges of a story. Challenges that this completes or reveals are sent with the next
    /// reply.
    /// </summary>
    public static ApiGetChallengeRewardAll.ResultData ReportAll(Turn turn, ApiGetChallengeRewardAll.SendData sent)
    {
        var reached = Array.FindAll(MasterData.Challenges.Values, goal =>
            goal.story_id == sent.story_id && CanReport(turn, goal));
        if (reached.Length == 0) Days.CheckLogin(turn);
        var goods = new Delivery(turn);
        foreach (var goal in reached) Pay(turn, goal, goods);
        return new() { rewards = goods.Record, challenge_ids = [.. reached.Select(goal => goal.id)] };
    }

    public static ApiChallengeSupply.ResultData Supply(Turn turn, ApiChallengeSupply.SendData sent)
    {
        var goal = Find(sent.challenge_id);
        if (!Goals.IsDelivery(goal) || sent.supply_uids is not [var uid]) throw new Refusal("challenge");
        // The event may have ended while the player was looking at it.
        if (!Rule.Runs(goal.event_id, turn.Now)) return new();
        if (!Goals.IsVisible(turn.Account, goal, turn.Now) || Goals.Row(turn.Account, goal).fin)
            throw new Refusal("challenge");

        StackOf(turn.Account, goal, uid) -= goal.goal;
        if (StackOf(turn.Account, goal, uid) < 0) throw new Refusal("goods");
        return new() { reward = Pay(turn, goal, new(turn)).Record };
    }

    static MasterChallenges.Items Find(int id) => MasterData.Challenges.Find(id) ?? throw new Refusal("challenge");

    static bool CanReport(Turn turn, MasterChallenges.Items goal) =>
        !Goals.IsDelivery(goal) && Goals.IsVisible(turn.Account, goal, turn.Now)
        && Goals.Row(turn.Account, goal) is { fin: false } progress && progress.cnt >= goal.goal;

    /// <summary>The quantity of the account's stack, which must be of the goods that the challenge asks for.</summary>
    static ref int StackOf(Account account, MasterChallenges.Items goal, long uid)
    {
        switch (goal.action_type)
        {
            case Kind.SUPPLY_MATERIAL
                when account.Materials.Find(stack => stack.uid == uid && stack.mid == goal.param_1) is { } held:
                return ref held.qty;
            case Kind.SUPPLY_ARMS
                when account.Arms.Find(stack => stack.uid == uid && stack.aid == goal.param_1) is { } held:
                return ref held.qty;
            case Kind.SUPPLY_SAKE
                when account.Sakes.Find(stack => stack.uid == uid && stack.sid == goal.param_1) is { } held:
                return ref held.qty;
            default: throw new Refusal("uid");
        }
    }

    /// <summary>Gives the reward of a challenge, also beyond the capacity of a box.</summary>
    static Delivery Pay(Turn turn, MasterChallenges.Items goal, Delivery goods)
    {
        Goals.Receive(turn, goal);
        Goals.CountReceipt(turn, goal.story_id);
        if (goal.item_type_id != 0) goods.Add(goal.item_type_id, goal.item_id, goal.quantity);
        if (!MasterData.ChallengeRewards.ContainsKey(goal.id)) return goods;
        var more = MasterData.ChallengeRewards[goal.id];
        return goods.Add(more.item_type_id, more.item_id, more.quantity);
    }
}

/*
 * Records how far an account has come and hands out the gifts tied to that. Each id from the game
 * is checked against master data, an enum or the pending adventures before it is stored. Gifts go
 * through a Delivery, whose record becomes the reply. Brewing and rerolling in the tutorial are
 * passed on to Brewing and Rerolls, which do the work.
 */
namespace Server;

/// <summary>Flags, steps of the tutorial and adventures.</summary>
public static class Progress
{
    public static ApiFlagComplete.ResultData CompleteFlag(Turn turn, ApiFlagComplete.SendData sent)
    {
        if (!MasterData.Flag.ContainsKey(sent.flag_id)) throw new Refusal("flag");
        turn.Account.Flags.Add(sent.flag_id);
        return new();
    }

    public static ApiTutorialComplete.ResultData CompleteStep(Turn turn, ApiTutorialComplete.SendData sent)
    {
        // Enum.IsDefined alone would accept a member with a negative value, so those are shut out
        // separately.
        if (sent.tutorial_flag_id < 0 || !Enum.IsDefined((Id.TUTORIAL_FLAGS)sent.tutorial_flag_id))
            throw new Refusal("flag");
        turn.Account.TutorialFlags.Add(sent.tutorial_flag_id);
        return new();
    }

    /// <summary>Gives a tutorial's gift, once for each account.</summary>
    public static ApiTutorialItem.ResultData Gift(Turn turn, ApiTutorialItem.SendData sent)
    {
        if (!MasterData.TutorialItems.ContainsKey(sent.tutorial_item_id)) throw new Refusal("gift");
        // Add both tests and marks: it returns false when the id is already in the set. A repeated
        // request therefore gets success = false and no reward, rather than a refusal.
        if (!turn.Account.TutorialItems.Add(sent.tutorial_item_id)) return new() { success = false };
        var gift = MasterData.TutorialItems[sent.tutorial_item_id];
        return new()
        {
            success = true,
            reward = new Delivery(turn).Add((Id.ITEM_TYPES)gift.item_type_id, gift.item_id, gift.quantity).Record,
        };
    }

    /// <summary>The script lets the player start one batch only.</summary>
    public static ApiTutorialBuildingWorkStart.ResultData Brew(Turn turn, ApiTutorialBuildingWorkStart.SendData sent)
    {
        Tutorial.Reach(turn.Account, Id.TUTORIAL_FLAGS.SAKE_BREWING_01);
        var batches = Brewing.Start(turn, sent.building_uid, sent.material_uids, 1);
        // Holds the batches just started, whereas Lists.Workings sends all of the account's.
        return new() { success = true, workings = Brewing.Records(turn, batches) };
    }

    public static ApiTutorialReroll.ResultData Reroll(Turn turn, ApiTutorialReroll.SendData sent)
    {
        // SummonOperations.Reroll uses the same Roll, so a change there affects both.
        var (chara, count, currency, item) = Rerolls.Roll(turn, sent.chara_uid, sent.item_uid);
        return new() { success = true, chara = chara, currency = currency, item = item, reroll_count = count };
    }

    public static ApiAdvComplete.ResultData CompleteAdventure(Turn turn, ApiAdvComplete.SendData sent)
    {
        // Must come before the id is added, as it is what keeps other ids from earning a reward.
        if (!Stories.Pending(turn.Account).Contains(sent.adv_id)) throw new Refusal("adventure");
        turn.Account.CompletedStories.Add(sent.adv_id);
        var row = MasterData.Adventure[sent.adv_id];
        var goods = new Delivery(turn);
        if (row.item_type_id > 0) goods.Add(row.item_type_id, row.item_id, row.quantity);
        return new() { reward = goods.Record };
    }
}

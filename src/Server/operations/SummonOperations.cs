namespace Server;

/// <summary>
/// Summons characters for sake. Their individual values can be rolled again until the player decides.
/// </summary>
public static class SummonOperations
{
    const int MostAtOnce = 10;

    /// <summary>
    /// Summons characters. One free place is enough: several at once may exceed the capacity of the box.
    /// </summary>
    public static ApiCharacterSummon.ResultData Summon(Turn turn, ApiCharacterSummon.SendData sent)
    {
        var account = turn.Account;
        var stack = account.Sakes.Find(stack => stack.uid == sent.user_sake_id) ?? throw new Refusal("uid");
        if (sent.count is < 1 or > MostAtOnce || stack.qty < sent.count) throw new Refusal("sake");
        if (!Delivery.Fits(account, Id.ITEM_TYPES.CHARACTER, 0)) throw new Refusal("box");
        stack.qty -= sent.count;

        var odds = Odds.Summon(MasterData.Sake[stack.sid]);
        if (Tutorial.Runs(account)) odds = Strangers(account, odds);
        var goods = new Delivery(turn);
        for (var i = 0; i < sent.count; i++)
            goods.Add(Id.ITEM_TYPES.CHARACTER, Odds.Draw(odds, row => row.Weight).Chara.id, 1);

        // Only the latest summon is open for rerolls.
        var charas = goods.Record!.charas!;
        account.Rerolls = charas.ToDictionary(chara => chara.uid, _ => 0);
        if (sent.count == 1)
            Tutorial.Reach(account, Id.TUTORIAL_FLAGS.CHARA_SUMMON_01, Id.TUTORIAL_FLAGS.CHARA_SUMMON_02);
        return new() { charas = charas };
    }

    public static ApiIndividualValueReroll.ResultData Reroll(Turn turn, ApiIndividualValueReroll.SendData sent)
    {
        var roll = Rerolls.Roll(turn, sent.chara_uid, sent.item_uid);
        return new() { chara = roll.Chara, currency = roll.Currency, item = roll.Item, reroll_count = roll.Count };
    }

    /// <summary>Makes the values final; uids that are not open are skipped.</summary>
    public static ApiIndividualValueFix.ResultData Fix(Turn turn, ApiIndividualValueFix.SendData sent)
    {
        var account = turn.Account;
        var wasOpen = account.Rerolls.Count > 0;
        foreach (var uid in sent.chara_uids ?? []) account.Rerolls.Remove(uid);
        if (wasOpen && account.Rerolls.Count == 0)
            Tutorial.Reach(account, Id.TUTORIAL_FLAGS.CHARA_SUMMON_01_DECIDE, Id.TUTORIAL_FLAGS.CHARA_SUMMON_02_DECIDE);
        return new();
    }

    /// <summary>
    /// Leaves out the characters that the player has already, as long as there are others. The tutorial promises new
    /// friends.
    /// </summary>
    static (MasterChara.Items Chara, int Weight)[] Strangers(
        Account account, (MasterChara.Items Chara, int Weight)[] odds)
    {
        var strangers = Array.FindAll(odds, row => !account.Charas.Exists(held => held.cid == row.Chara.id));
        return strangers.Any(row => row.Weight > 0) ? strangers : odds;
    }
}

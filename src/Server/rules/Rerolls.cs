namespace Server;

/// <summary>
/// A summoned character's individual values can be rolled again until the player keeps them. Each time costs more.
/// </summary>
public static class Rerolls
{
    /// <summary>The character's new values, its rerolls so far, and what is left of whatever paid.</summary>
    public sealed record Outcome(
        CommonCharaResultData Chara,
        int Count,
        CommonCurrencyResultData? Currency = null,
        CommonItemResultData? Item = null);

    /// <summary>
    /// Returns the characters whose values can still be rolled again. Null for none, because an empty list would make
    /// each login offer to resume a summon.
    /// </summary>
    public static ApiLogin.RerollCharaData[]? Open(Account account) =>
        account.Rerolls.Count == 0
            ? null
            : [.. account.Rerolls.Select(
                open => new ApiLogin.RerollCharaData { uid = open.Key, reroll_count = open.Value })];

    /// <summary>Pays with the item, or with currency for an <paramref name="itemUid"/> of 0.</summary>
    public static Outcome Roll(Turn turn, long charaUid, long itemUid)
    {
        var account = turn.Account;
        var chara = account.Charas.Find(chara => chara.uid == charaUid);
        if (chara == null || !account.Rerolls.TryGetValue(charaUid, out var count)) throw new Refusal("uid");
        account.Rerolls[charaUid] = ++count;
        // The tutorial forces this reroll on the player and allows no second one, so it must not spoil the friend.
        if (Tutorial.Awaits(account, Id.TUTORIAL_FLAGS.INDIVIDUAL_VALUE_REROLL)) Characters.RollHigher(chara);
        else Characters.Roll(chara);
        Tutorial.Reach(account, Id.TUTORIAL_FLAGS.INDIVIDUAL_VALUE_REROLL);
        if (itemUid != 0)
        {
            var die = Rule.Constant(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM);
            return new(chara, count, Item: Money.Take(account, itemUid, die));
        }
        var price = Rule.Constant(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_COST_BASE) * count;
        return new(chara, count, Currency: Money.Pay(account, price));
    }
}

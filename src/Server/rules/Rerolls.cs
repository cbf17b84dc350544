namespace Server;

/// <summary>
/// A summoned character's individual values can be rolled again until they are final; each time costs more.
/// </summary>
public static class Rerolls
{
    /// <summary>
    /// The characters whose values are not final. Null for none: an empty list would make each login offer to resume a
    /// summon.
    /// </summary>
    public static ApiLogin.RerollCharaData[]? Open(Account account) =>
        account.Rerolls.Count == 0
            ? null
            : [.. account.Rerolls.Select(
                open => new ApiLogin.RerollCharaData { uid = open.Key, reroll_count = open.Value })];

    /// <summary>Pays with the item, or with currency for an <paramref name="itemUid"/> of 0.</summary>
    public static (CommonCharaResultData Chara,
        CommonCurrencyResultData? Currency, CommonItemResultData? Item, int Count)
        Roll(Turn turn, long charaUid, long itemUid)
    {
        var account = turn.Account;
        var chara = account.Charas.Find(chara => chara.uid == charaUid);
        if (chara == null || !account.Rerolls.TryGetValue(charaUid, out var count)) throw new Refusal("uid");
        account.Rerolls[charaUid] = ++count;
        Characters.Roll(chara);
        return itemUid == 0
            ? (chara, Money.Pay(account, Rule.Constant(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_COST_BASE) * count), null,
                count)
            : (chara, null, Money.Take(account, itemUid, Rule.Constant(Id.CONSTANTS.INDIVIDUAL_VALUE_REROLL_ITEM)),
                count);
    }
}

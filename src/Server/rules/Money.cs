namespace Server;

/// <summary>Premium currency, credit and single items: what pays for things.</summary>
public static class Money
{
    /// <summary>The given part goes first.</summary>
    public static CommonCurrencyResultData Pay(Account account, int price)
    {
        if (account.Free + (long)account.Pay < price) throw new Refusal("currency");
        var free = Math.Min(account.Free, price);
        account.Free -= free;
        account.Pay -= price - free;
        return Record(account);
    }

    public static CommonCurrencyResultData Record(Account account) => new() { pay = account.Pay, free = account.Free };

    /// <summary>Takes from a stack of the item, which must be the player's.</summary>
    public static CommonItemResultData Take(Account account, long uid, int item, int count = 1)
    {
        var stack = account.Items.Find(stack => stack.uid == uid && stack.iid == item);
        if (stack == null || stack.qty < count) throw new Refusal("item");
        stack.qty -= count;
        return stack;
    }
}

namespace Server;

/// <summary>Premium currency, credit and single items: what pays for things.</summary>
public static class Money
{
    /// <summary>Takes premium currency, free before paid; refuses when there is too little.</summary>
    public static CommonCurrencyResultData Pay(Account account, int price)
    {
        if (account.Free + (long)account.Pay < price) throw new Refusal("currency");
        var free = Math.Min(account.Free, price);
        account.Free -= free;
        account.Pay -= price - free;
        return Record(account);
    }

    public static CommonCurrencyResultData Record(Account account) => new() { pay = account.Pay, free = account.Free };

    public static void PayCredit(Account account, long price)
    {
        if (account.Credit < price) throw new Refusal("credit");
        account.Credit -= (int)price;
    }

    public static void TakeMaterial(Account account, int material, int count)
    {
        var stack = account.Materials.Find(stack => stack.mid == material);
        if (stack == null || stack.qty < count) throw new Refusal("material");
        stack.qty -= count;
    }

    /// <summary>Takes one item from a stack; refuses unless the stack is the player's and of that item.</summary>
    public static CommonItemResultData Take(Account account, long uid, int item) =>
        account.Items.Exists(stack => stack.uid == uid && stack.iid == item)
            ? TakeKind(account, item, 1)
            : throw new Refusal("uid");

    public static CommonItemResultData TakeKind(Account account, int item, int count)
    {
        var stack = account.Items.Find(stack => stack.iid == item);
        if (stack == null || stack.qty < count) throw new Refusal("item");
        stack.qty -= count;
        return stack;
    }
}

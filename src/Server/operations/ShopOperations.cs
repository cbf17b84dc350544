namespace Server;

/// <summary>The item shop.</summary>
public static class ShopOperations
{
    /// <summary>
    /// Buys goods. They may exceed the capacity of a box, because the game doesn't check that before it asks.
    /// </summary>
    public static ApiBuyItem.ResultData Buy(Turn turn, ApiBuyItem.SendData sent)
    {
        var account = turn.Account;
        if (sent.count != 1 || !MasterData.Shop.ContainsKey(sent.shop_id)) throw new Refusal("product");
        var row = MasterData.Shop[sent.shop_id];
        var lineUp = MasterData.ShopList[row.shop_list_id];
        // A shop that stays open still shows the line-up after its event has ended.
        if (!Rule.Runs(lineUp.event_id, turn.Now)) return new();
        if (!LineUps.Offers(account, lineUp).Contains(row.id)) throw new Refusal("product");
        var bought = Purchase.Of(account.Purchases, row.id);
        if (!bought.IsBelow(row.limit, row.day_limit)) throw new Refusal("limit");

        var totalsAfter = Charge(account, MasterData.CurrencyType[(int)row.type], row.price);
        bought.Count();
        var goods = new Delivery(turn).Add(row.item_type_id, row.item_id, row.quantity);
        // The goods may be of the same kind as the price. The game applies <c>reduce</c> last, so that must hold the
        // total after both.
        return new() { receive = goods.Record, reduce = totalsAfter() };
    }

    public static ApiShopReload.ResultData Reload(Turn turn, ApiShopReload.SendData sent)
    {
        if (!MasterData.ShopList.ContainsKey(sent.shop_list_id)) throw new Refusal("line-up");
        var lineUp = MasterData.ShopList[sent.shop_list_id];
        if (!LineUps.IsDaily(lineUp)) throw new Refusal("line-up");
        // The login brings a new selection for nothing.
        Days.CheckLogin(turn);
        var currency = Money.Pay(turn.Account, Math.Max(LineUps.ReloadCost(turn.Account, lineUp), 0));
        LineUps.Draw(turn, lineUp);
        return new() { shop_list = LineUps.Record(turn.Account, lineUp), currency = currency };
    }

    /// <summary>Takes the price, and returns a function that reads the total of that currency later.</summary>
    static Func<CommonReceiveResultData> Charge(Account account, MasterCurrencyType.Items currency, int price)
    {
        switch (currency.item_type_id)
        {
            case Id.ITEM_TYPES.PAY_CURRENCY:
                if (account.Pay < price) throw new Refusal("currency");
                account.Pay -= price;
                return () => new() { currency = [Money.Record(account)] };
            case Id.ITEM_TYPES.FREE_CURRENCY:
                Money.Pay(account, price);
                return () => new() { currency = [Money.Record(account)] };
            case Id.ITEM_TYPES.CREDIT:
                Money.PayCredit(account, price);
                return () => new() { credit = [new() { qty = account.Credit }] };
            case Id.ITEM_TYPES.ITEM:
                var stack = Money.TakeKind(account, currency.item_id, price);
                return () => new() { items = [stack] };
            default:
                throw new Refusal("currency");
        }
    }
}

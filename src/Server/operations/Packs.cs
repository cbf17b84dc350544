using Engine;
using Formats;

namespace Server;

/// <summary>The packs of premium currency that the store sells.</summary>
public static class Packs
{
    /// <summary>The packs on sale, with how often the player has bought each.</summary>
    public static T[] OnSale<T>(Turn turn) where T : ApiGetAllShopList.ResultPayShopData, new() =>
    [
        .. MasterData.PayShop.Values
            .Where(pack => IsOnSale(pack, turn.Now))
            .OrderBy(pack => pack.sort_id)
            .Select(pack => Purchase.Record<T>(turn.Account.PackPurchases, pack.id)),
    ];

    [Operation(Reads = true)]
    public static ApiGetPayShopList.ResultData List(Turn turn, ApiGetPayShopList.SendData _) =>
        new() { pay_shops = OnSale<ApiGetPayShopList.ResultPayShopData>(turn) };

    [Operation(Reads = true)]
    public static ApiCheckPayShop.ResultData Check(Turn turn, ApiCheckPayShop.SendData sent)
    {
        if (!MasterData.PayShop.ContainsKey(sent.pay_shop_id)) throw new Refusal("pack");
        var account = turn.Account;
        var pack = MasterData.PayShop[sent.pay_shop_id];
        var bought = account.PackPurchases.GetValueOrDefault(pack.id) ?? new();
        var age = AccountOperations.Age(account, turn.Now);
        var mayPay = MasterData.PayLimit.CheckPay(age, account.MonthPay + pack.price);
        return new() { success = IsOnSale(pack, turn.Now) && bought.IsBelow(pack.limit, pack.day_limit) && mayPay };
    }

    /// <summary>
    /// Grants a pack that was paid for, whatever the limits say by now. A known order gives nothing, also to another
    /// account, because a receipt without a payload doesn't name its owner.
    /// </summary>
    public static ApiPurchase.ResultData Grant(Turn turn, ApiPurchase.SendData sent)
    {
        var account = turn.Account;
        if (!IsGenuine(account, sent)) throw new Refusal(ResultCode.PURCHASE_ERROR);
        var pack = MasterData.PayShop[sent.pay_shop_id];
        var isNew = turn.TakeOrder(sent.purchase_datas.order_id);
        if (isNew)
        {
            Purchase.Of(account.PackPurchases, pack.id).Count();
            account.MonthPay = GameCalc.AddCapped(account.MonthPay, pack.price);
        }

        var goods = new Delivery(turn);
        foreach (var part in MasterData.PayShopItem.Values.Where(part => part.pay_shop_id == pack.id))
        {
            var kind = (Id.ITEM_TYPES)part.item_type_id;
            // Adding 0 puts the total into the reply.
            goods.Add(kind, part.item_id, isNew ? part.quantity : 0);
            if (isNew && kind == Id.ITEM_TYPES.PAY_CURRENCY)
                Goals.Count(turn, Id.CHALLENGE_ACTION_TYPES.GET_PAY_CURRENCY, times: part.quantity);
        }
        return new() { receive = goods.Record, month_pay = account.MonthPay };
    }

    static bool IsOnSale(MasterPayShop.Items pack, DateTime now) => pack.enabled != 0 && Rule.Runs(pack.event_id, now);

    static bool IsGenuine(Account account, ApiPurchase.SendData sent)
    {
        if (sent.purchase_datas is not { order_id: { } order, receipt_json: { } json, signature: { } signature })
            return false;
        var receipt = new StoreReceipt(json, signature);
        return receipt.IsSignedWith(Config.Current.StoreKey)
            && receipt.OrderId == order
            && MasterData.PayShop.ContainsKey(sent.pay_shop_id)
            && receipt.ProductId == MasterData.PayShop[sent.pay_shop_id].product_id
            // When the game has to ask the store a second time, it does so without a payload.
            && (receipt.DeveloperPayload == "" || receipt.DeveloperPayload == AccountOperations.PublicId(account));
    }
}

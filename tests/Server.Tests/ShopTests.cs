using Engine;
using Formats;

namespace Server.Tests;

/// <summary>What the shops refuse: the game's own checks keep honest players from asking for it.</summary>
public class ShopTests
{
    const int Lunch = 4, DailyStall = 3, Flask = 1, Barrel = 4, Once = 6;

    static ApiPurchase Report(
        int pack, string order, string? product = null, string payload = "", string? named = null, byte[]? key = null)
    {
        product ??= MasterData.PayShop[pack].product_id;
        var receipt = StoreReceipt.Sign(key ?? Config.Current.StoreKey, named ?? order, product, "token", payload);
        return new(new() { Id = pack, OrderId = order, Signature = receipt.Signature, ReceiptJson = receipt.Json });
    }

    [Fact]
    public void WhatIsNotOfferedOrNotPaidIsRefused()
    {
        using var host = new ServerHost().Enter().With(account => account.Credit(4499).Currency(0));
        var drawn = ShopItem.Of(DailyStall).Select(item => item.ShopId).ToArray();
        var undrawn = MasterData.Shop.Values.First(row => row.shop_list_id == DailyStall && !drawn.Contains(row.id));
        (Func<Api> Request, string Code)[] cases =
        [
            (() => new ApiBuyItem(999, 1), "product"),
            (() => new ApiBuyItem(Lunch, 2), "product"),
            (() => new ApiBuyItem(undrawn.id, 1), "product"),
            (() => new ApiBuyItem(drawn[0], 1), "currency"),
            (() => new ApiShopReload(1), "line-up"),
            (() => new ApiShopReload(DailyStall), "currency"),
            (() => new ApiFoodExtension(), "currency"),
        ];
        foreach (var (request, code) in cases) Assert.EndsWith(code, host.Refused(request()));
        host.CheckHoldings();

        MasterData.Shop[Lunch].quantity = 3;
        var lunches = host.Ask(new ApiBuyItem(Lunch, 1));
        Assert.Equal((3, 2999), (lunches.receive!.items![0].add, lunches.reduce!.credit![0].qty));
        host.Ask(new ApiBuyItem(Lunch, 1));
        Assert.EndsWith("limit", host.Refused(new ApiBuyItem(Lunch, 1)));
    }

    /// <summary>The stall shows three of its five goods.</summary>
    [Fact]
    public void ANewSelectionBringsOtherGoodsOrCostsNothing()
    {
        using var host = new ServerHost().Enter().With(account => account.Currency(9999));
        var shown = ShopItem.Of(DailyStall).Select(item => item.ShopId).ToArray();
        for (var redraw = 0; redraw < 50; redraw++) Assert.Equal(2, Redraw(price: 10).Except(shown).Count());

        foreach (var product in shown)
            for (var left = MasterData.Shop[product].day_limit; left > 0; left--) host.Ask(new ApiBuyItem(product, 1));
        host.LogIn();
        Assert.Equal(10, UserData.Shop[DailyStall].Cost);
        Redraw(price: 10);
        Assert.Equal(ShopData.NoOtherGoods, UserData.Shop[DailyStall].Cost);
        Redraw(price: 0);

        int[] Redraw(int price)
        {
            var drops = UserData.Player.Currency;
            var reply = host.Ask(new ApiShopReload(DailyStall));
            UserData.Player.SetCurrency(reply.currency);
            UserData.Shop.SetData(reply.shop_list);
            Assert.Equal(drops - price, UserData.Player.Currency);
            var before = shown;
            shown = [.. reply.shop_list.shop!.Select(item => item.id)];
            return before;
        }
    }

    [Fact]
    public void ASelectionThatTheNewDayBringsForNothingIsNotSold()
    {
        using var host = new ServerHost().Enter().With(account => account.Currency(10));
        Engine.Clock.Offset += TimeSpan.FromDays(1);
        Assert.Equal(UserText.WEB_DATE_CHANGE_ERROR_TEXT, host.Refused(new ApiShopReload(DailyStall)));
        host.LogIn().CheckHoldings();
        Assert.Equal(10, UserData.Player.Currency);
    }

    [Fact]
    public void OnlyAGenuineReceiptIsGrantedAndOnlyOnce()
    {
        using var host = new ServerHost().Enter();
        Func<Api>[] forged =
        [
            () => Report(Flask, "a", key: new byte[32]),
            () => Report(Flask, "a", named: "b"),
            () => Report(Barrel, "a", product: MasterData.PayShop[Flask].product_id),
            () => Report(999, "a", product: "x"),
            () => Report(Flask, "a", payload: "123456789"),
            () => new ApiPurchase(new() { Id = Flask, OrderId = "a" }),
        ];
        foreach (var report in forged) Assert.Equal(UserText.WEB_PURCHASE_ERROR_TEXT, host.Refused(report()));
        host.CheckHoldings();

        Assert.Equal((200, 200, 500), Granted(Report(Once, "a", payload: UserData.Player.TavelinID)));
        Assert.Equal((200, 0, 500), Granted(Report(Once, "a")));
        // The limit stops the next order, but not one that has been paid.
        Assert.False(host.Ask(new ApiCheckPayShop(Once)).success);
        Assert.Equal((400, 200, 1000), Granted(Report(Once, "b")));

        // Without a payload the receipt fits every account of the server.
        UserData.Init();
        host.Enter("たろう");
        Assert.Equal((0, 0, 0), Granted(Report(Once, "b")));
        host.CheckHoldings();

        (int Paid, int Added, int Month) Granted(ApiPurchase report)
        {
            var result = host.Ask(report);
            return (result.receive!.currency![0].pay, result.receive.currency[0].add!.pay, result.month_pay);
        }
    }
}

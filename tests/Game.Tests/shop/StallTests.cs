/*
 * Plays the item shop: prices, limits, daily selections, events that end, and the ways in and out.
 * InShop logs in with prepared holdings and enters, OpenStall picks a stall, TapProduct opens the
 * confirmation and Buy completes a purchase. What the tests expect comes from MasterData, ShopItem
 * and UserData.Shop, the client's own copies, while CheckHoldings follows the purchases. The
 * client's stock belongs to the last login, so moving the clock alone leaves the old goods on
 * show.
 */
using static PlayHost.Shopping;
using static PlayHost.Wording;
using static Id.SYSTEM_TEXT;

namespace Game.Tests.Shops;

/// <summary>The item shop, played against the real server.</summary>
public class StallTests
{
    const int General = 1, Daily = 3, Festival = 4;
    const int FestivalCoin = 7;
    const int Lunch = 4, PaidBox = 13, Song = 10;

    static GameHost InShop(Action<AccountSetup>? with = null) => GameHost.AtHome(with: with).ToShop();

    /// <summary>
    /// A product of 0 means the first one in the stall, since a daily selection has no fixed id.
    /// Each case tries with one less than the price and then with exactly the price.
    /// </summary>
    [Theory]
    [InlineData(General, Lunch)]
    [InlineData(Daily, 0)]
    [InlineData(General, PaidBox)]
    [InlineData(Festival, Song)]
    public void AProductIsSoldAtItsPriceAndNotForOneLess(int lineUp, int product)
    {
        using var game = GameHost.AtHome();
        var row = MasterData.Shop[product > 0 ? product : ShopItem.Of(lineUp)[0].ShopId];

        Hold(row.price - 1);
        game.TapProduct(row.id).Layer("YesButton");
        game.Keep($"shop-confirm-{row.type}");
        Assert.Equal(Text(COMMON_RED, row.price - 1), Shown.Text("PossessionCreditNum"));
        // Compares two truths, so the note about paid currency must appear for the paid box and
        // must be absent for the other products.
        Assert.Equal(product == PaidBox, Shown.Text("HeldNote") == Text(GAME_CURRENCY_PAY));
        var currency = ShopCurrency.Of(row);
        Assert.Equal(
            currency!.IsPremium ? Text(GAME_CURRENCY_NOT_ENOUGH) : Text(SHOP_CREDIT_ENOUGH, currency.Name),
            game.Tap("YesButton").Message);
        // For premium currency the right-hand answer would lead on to the store, so the question
        // is declined there.
        game.Answer(right: !currency.IsPremium).CheckHoldings();

        Hold(row.price);
        game.Buy(row.id).CheckHoldings();
        // The currency is looked up again to read what is held after the purchase; with exactly
        // the price in hand nothing may remain.
        Assert.Equal(0, ShopCurrency.Of(row)!.Held);

        // Gives the account an amount in the product's own currency by a new login. Ordinary
        // currency is split into 10 paid and the rest free, so the price must be drawn from both
        // and may not be below 11. For paid currency 999 free ones lie beside it, which must not
        // count towards the price.
        void Hold(int amount)
        {
            game.LogInAgain(account => _ = row.type switch
            {
                Id.CURRENCY_TYPE.CREDIT => account.Credit(amount),
                Id.CURRENCY_TYPE.CURRENCY => account.Currency(free: amount - 10, pay: 10),
                Id.CURRENCY_TYPE.PAY_CURRENCY => account.Currency(free: 999, pay: amount),
                _ => account.Item(FestivalCoin, amount),
            });
            game.ToShop().OpenStall(lineUp);
        }
    }

    [Fact]
    public void BothLimitsCount()
    {
        using var game = InShop(account => account.Currency(free: 0, pay: 1000));
        // The box has a limit of one a day and three in all. Its text therefore reads 0 of 1 for
        // the day, with 2, 1 and 0 left in all.
        for (var day = 1; day <= 3; day++)
        {
            game.Buy(PaidBox).CheckHoldings();
            Assert.Contains(
                Text(SHOP_ITEM_LIMIT_W, 0, 1, 3 - day), Shown.All("CountText").Select(layer => layer.String));
            game.TapProduct(PaidBox).Wait(.5f);
            Assert.False(GameDialog.Active);
            if (day == 1) game.Keep("shop-general");
            game.Sleep(TimeSpan.FromDays(1)).LogInAgain().ToShop();
        }
        // On the fourth day the daily limit is fresh again, so only the total can keep the box
        // sold out.
        game.TapProduct(PaidBox).Wait(.5f);
        Assert.Single(Shown.All("SoldOutIcon"));
        Assert.False(GameDialog.Active);
    }

    [Fact]
    public void ACountAboveALimitIsSoldOutAndLeavesNothing()
    {
        using var game = GameHost.AtHome();
        // Four bought against a limit of three would leave -1; the text must stop at 0 and the
        // product must be disabled.
        var product = new ShopItem(new Network.ApiGetAllShopList.ResultShopData { id = PaidBox, buy = 4 });
        Assert.Equal((true, Text(SHOP_ITEM_LIMIT_W, 0, 1, 0)), (product.Disable, product.LimitText));
    }

    [Fact]
    public void AKeyTellsWhenItsDoorIsStillClosed()
    {
        const int Key = 28, Cellar = 811;
        using var game = InShop();
        game.TapProduct(Key).Wait(.5f).Keep("shop-key-early");
        // With quest 811 still closed a note is added at the end of the key's text. Once the quest
        // is open, the text is the item's own and nothing more.
        Assert.EndsWith(Text(SHOP_KEY_NOT_YET, "姫のかくれんぼ"), Shown.Text("ItemText"));
        game.Tap("NoButton").LogInAgain(account => account.OpenQuest(Cellar).AllFlags()).ToShop().TapProduct(Key).Wait(.5f);
        Assert.Equal(MasterData.Item[9].text, Shown.Text("ItemText"));
    }

    [Fact]
    public void WhenNoOtherGoodsAreLeftANewSelectionIsNotSold()
    {
        using var game = InShop(account => account.Currency(9999));
        game.OpenStall(Daily);
        // Buys the stall empty and draws again for as long as a new selection has a cost. The
        // inner loop repeats a purchase because a product may be sold more than once before it is
        // disabled.
        while (UserData.Shop[Daily].Cost > 0)
        {
            foreach (var item in ShopItem.Of(Daily))
                while (!item.Disable) game.Buy(item.ShopId);
            game.Tap("UpdateButton").Answer().UntilIdle().Wait(1.2f);
        }
        // Taken before the button is tapped, so that the equal amount afterwards shows that a
        // refused selection costs nothing.
        var drops = UserData.Player.Currency;
        Assert.Equal(Text(SHOP_RANDOM_UPDATE_NONE), game.Tap("UpdateButton").Message);
        game.Keep("shop-daily-no-more").Answer().UntilIdle().CheckHoldings();
        Assert.Equal(drops, UserData.Player.Currency);
    }

    [Fact]
    public void ANewSelectionMayBeFree()
    {
        using var game = InShop(account => account.Currency(0));
        game.OpenStall(Daily);
        // Only the client's copy of the cost is changed. Goods are still left, so a cost of 0 must
        // bring the usual question and not the message that nothing remains.
        UserData.Shop[Daily].Cost = 0;
        Assert.Equal(Text(SHOP_RANDOM_UPDATE_CONFIRM, 0), game.Tap("UpdateButton").Message);
    }

    [Fact]
    public void EachStallShowsItsOwnPlatesAndTheDailyOneIsDrawnAnew()
    {
        using var game = InShop(account => account.Currency(100).Item(FestivalCoin, 120));
        game.OpenStall(Festival).Keep("shop-festival");
        Assert.Equal(("120", null), (Shown.Text("EventItemText"), Shown.Text("TimeText")));

        game.OpenStall(Daily).Keep("shop-daily");
        Assert.Empty(Shown.All("EventItemPlate").Concat(Shown.All("EventItemIcon")));
        // The game starts at noon and its day changes at four in the morning, so just under
        // sixteen hours remain.
        Assert.StartsWith("15:59:", Shown.Text("TimeText"));

        var draws = new HashSet<string>();
        for (var i = 0; i < 3; i++)
        {
            game.Tap("UpdateButton").Answer().UntilIdle().Wait(1.2f).CheckHoldings();
            var names = ShopItem.Of(Daily).Select(item => MasterData.Shop[item.ShopId].name).ToList();
            // Both lists are sorted, because the check is about which goods are shown and not
            // about their places.
            Assert.Equal(names.Order(), Shown.All("ItemNameText").Select(layer => layer.String).Order());
            draws.Add(string.Concat(names));
        }
        // A single draw may repeat the goods by chance, so it is enough that two of the three
        // differ.
        Assert.True(draws.Count > 1);
        // Three new selections at 10 each take the 100 down to 70.
        Assert.Equal("70", Shown.Text("CurrencyText"));

        // The tabs answer again, and the other stall has no countdown.
        game.OpenStall(General);
        Assert.Empty(Shown.All("UpdateButton").Concat(Shown.All("TimePlate")));
    }

    [Fact]
    public void WhatTheOpenShopShowsCanBeBoughtAfterTheChangeOfTheDay()
    {
        using var game = InShop(account => account.Currency(500));
        // Seventeen hours pass the change of the day, which is sixteen hours away, without a login
        // that would fetch the new goods.
        game.OpenStall(Daily).Sleep(TimeSpan.FromHours(17));
        foreach (var item in ShopItem.Of(Daily)) game.TapProduct(item.ShopId).Tap("YesButton").CloseReward();

        var left = UserData.Player.Currency;
        // The sum is taken before the login below, while the client's list still holds the goods
        // that were bought.
        Assert.Equal(500 - ShopItem.Of(Daily).Sum(item => MasterData.Shop[item.ShopId].price), left);
        game.LogInAgain().CheckHoldings();
        Assert.Equal(left, UserData.Player.Currency);
    }

    [Fact]
    public void AStallWhoseEventHasEndedSaysSoAndGoesOn()
    {
        using var game = InShop(account => account.Item(FestivalCoin, 100));
        var end = MasterData.EventSchedule[MasterData.ShopList[Festival].event_id].Finish;
        game.OpenStall(Festival);
        // The confirmation is opened while the event still runs, so the refusal has to come at the
        // moment of buying.
        game.TapProduct(Song).Layer("YesButton");
        game.Sleep(end - GameUtil.NowTime + TimeSpan.FromDays(2));

        Assert.Equal(Text(CURRENCY_SHOP_TIME_OVER_CONFIRM), game.Tap("YesButton").Message);
        game.Answer().Tap("ReturnButton").UntilOn(Home.SubScene.Home);
        Assert.Equal(100, UserData.Item.GetQuantity(FestivalCoin));
    }

    [Fact]
    public void TooFewDropsLeadToTheStoreAndBack()
    {
        using var game = InShop(account => account.Currency(0));
        var product = ShopItem.Of(Daily)[0].ShopId;
        game.OpenStall(Daily).TapProduct(product).Tap("YesButton").Answer();
        game.BuyPack("しずくの小びん").Acknowledge().Tap("CloseButton").UntilClosed().Step(2);
        Assert.Equal("60", Shown.Text("CurrencyText"));

        game.Buy(product).CheckHoldings();
        // The account had no free currency, so the whole price comes off the 60 just bought.
        Assert.Equal(60 - MasterData.Shop[product].price, UserData.Player.PayCurrency);
    }

    [Fact]
    public void AnotherScreenChoosesTheFirstStallAndNoStallIsNoTrap()
    {
        using var game = GameHost.AtHome();
        (int? Wanted, int Shown)[] cases =
            [(Festival, Festival), (null, General), (ShopData.PackLineUp, General), (77, General)];
        foreach (var (wanted, shown) in cases)
        {
            if (wanted != null) UIShopItems.JumpShopId = wanted.Value;
            game.ToShop().Wait(.5f);
            Assert.Equal(
                (shown, 3, 1), (Stalls.DispShopID, Shown.All("BannerPos").Length, Shown.All("BannerSelect").Length));
            game.Tap("ReturnButton").UntilOn(Home.SubScene.Home);
        }

        // With no stalls at all the screen stays empty, and the return button must still lead
        // home.
        UserData.Shop.Replace([]);
        game.ToShop().Wait(.5f);
        Assert.Empty(Shown.All("BannerPos").Concat(Shown.All("FrameBase")));
        game.Tap("ReturnButton").UntilOn(Home.SubScene.Home);
    }

    [Fact]
    public void ABannerOfHomeShowsThePacks()
    {
        using var game = GameHost.AtHome();
        var banner = Engine.Scenes.FindFirst<UIBanner>();
        var width = banner!.BannerArea.W;
        // PosX grows with each banner that has passed, so dividing by the width counts them and
        // the remainder wraps round. At a width of 500 and a PosX of 2000, three banners give 4 %
        // 3, the second one.
        int InView() => banner.BannerData[(int)(banner.PosX / width) % banner.BannerData.Length];
        // A remainder of 0 means that the banner stands exactly in place; during the slide two
        // would be in view and the tap could meet the other.
        game.Until(() => banner.PosX % width == 0 && MasterData.HomeBanner[InView()].value == "ShopPack");
        game.Keep("shop-banner").Tap("BannerArea").UntilOn(Home.SubScene.ShopPack).Wait(1.2f).Keep("shop-packs");

        Assert.Contains("￥160", Shown.All("CreditText").Select(layer => layer.String));
        game.Tap("ReturnButton").UntilOn(Home.SubScene.Home);
    }
}

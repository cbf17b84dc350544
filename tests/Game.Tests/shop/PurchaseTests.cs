/*
 * Buys packs through a TestStore and follows each purchase from the order sheet to the server's
 * grant. OrderPack stops at the sheet, BuyPack goes on to the result message, and Acknowledge
 * closes that message. Store keeps a purchase in Pending until it has been dealt with, so Books
 * compares the paid currency, the month's spending and that remainder in one step. Other tests
 * call Store.Pay or Purchaser directly, to make deliveries and failures arrive when the player
 * ordered nothing. A purchase must count once, however often the game or the server is
 * interrupted.
 */
using Engine;
using Game.Tests.Brewery;
using IAP;
using static PlayHost.Shopping;
using static PlayHost.Wording;
using static Id.SYSTEM_TEXT;

namespace Game.Tests.Shops;

/// <summary>Buying packs from the test store, with everything that can go wrong on the way.</summary>
public class PurchaseTests
{
    const string Flask = "しずくの小びん", FlaskId = "drops_0060", Barrel = "しずくの樽", Once = "はじめての宝箱", Daily = "今日の一杯";
    const int FlaskDrops = 60, FlaskYen = 160;

    static string StoreFile => Path.Combine(Storage.DataFolder, TestStore.FileName);

    /// <summary>Paid currency, the month's spending and the purchases that the store still keeps.</summary>
    static (int, int, int) Books => (UserData.Player.PayCurrency, UserData.Player.MonthPay, Store.Pending.Count);

    /// <summary>
    /// After a refusal that throws the player out, the way home leads through the terms and the
    /// title. Each wait has to come before the next tap, or the tap would meet the wrong scene.
    /// </summary>
    static void ComeHomeAgain(GameHost game) =>
        game.UntilScene("Terms").UntilTitle().Tap("Tap").UntilOn(Home.SubScene.Home).ClosePage();

    [Fact]
    public void APackIsOrderedOnASheetThatCanBeCancelled()
    {
        using var game = GameHost.AtHome();
        game.OpenCurrencyShop().OrderPack(Flask).Wait(.3f).Keep("store-sheet");
        Assert.Equal((Flask, "￥160", false), (Shown.Text("OrderName"), Shown.Text("OrderPrice"), Network.Icon.Active));
        // Cancelling leads back to the open shop with nothing paid, nothing granted and nothing
        // pending.
        game.Tap("OrderNoButton").Layer("CloseButton");
        Assert.Equal((0, 0, 0), Books);

        Assert.Equal(Text(CURRENCY_SHOP_RESULT, Flask), game.BuyPack(Flask).Message);
        game.Acknowledge().CheckHoldings();
        // Pending at 0 shows that the store was told the purchase is finished, not just that the
        // currency arrived.
        Assert.Equal((FlaskDrops, FlaskYen, 0), Books);
        Assert.Equal($"{UserData.Player.Currency}", Shown.Text("CoinNum"));
        game.Tap("LawButton").Until(() => DialogWebView.Instance.IsMain).Wait(.5f).Keep("store-law");
        game.Tap("CloseButton").Until(() => DialogWebView.Instance.IsEnd).Tap("CloseButton").UntilClosed();
    }

    [Fact]
    public void LimitedPacksSellOutForGoodOrForTheDay()
    {
        using var game = GameHost.AtHome();
        game.OpenCurrencyShop().Entry(0, "BuyButton");
        game.Keep("store")
            .BuyPack(Once)
            .Acknowledge()
            .BuyPack(Daily)
            .Acknowledge()
            .CheckHoldings()
            .Wait(.2f)
            .Keep("store-sold-out");
        Assert.Equal(2, Shown.All("SoldOutIcon").Length);
        // A tap on a sold-out pack must be ignored; half a second gives a popup the time to appear
        // if it were not.
        game.TapPack(Once).Wait(.5f);
        Assert.False(Popup.System.Active);

        game.Sleep(TimeSpan.FromDays(1)).LogInAgain().OpenCurrencyShop().Entry(0, "BuyButton");
        // After a night the daily pack is for sale again, while the pack sold once keeps its icon.
        Assert.Single(Shown.All("SoldOutIcon"));
        game.Entry(PlaceOf("しずくの宝船"), "BuyButton");
        game.Keep("store-end");
    }

    [Fact]
    public void TheShopOpensInEveryGameScene()
    {
        using var game = GameHost.AtHome();
        // The order counts: the first road starts from home, and the later ones log in again to
        // leave the scene before them.
        Action[] roads =
        [
            () => game.ToField(),
            () => game.LogInAgain().ToBrewery(),
            () => game.LogInAgain().SetOut(101).UntilWave(),
        ];
        foreach (var (index, go) in roads.Index())
        {
            go();
            DialogCurrencyShop.StaticOpen();
            game.BuyPack(Flask).Acknowledge().Tap("CloseButton").UntilClosed();
            // All rounds use one account, so the paid currency grows to 60, 120 and 180.
            Assert.Equal((index + 1) * FlaskDrops, UserData.Player.PayCurrency);
        }
    }

    /// <summary>
    /// The sample tables have neither a pack with an end nor an age without a band, so the game's copy is changed.
    /// </summary>
    [Fact]
    public void APackGreysWhenItsTimeEndsAndNobodyBuysWithoutAnAgeBand()
    {
        using var game = GameHost.AtHome();
        var schedule = MasterData.EventSchedule.Values[0];
        MasterData.PayShop.Values.Single(pack => pack.name == Flask).event_id = schedule.id;
        // A lowest age of 99 in each band leaves none that fits the player.
        foreach (var band in MasterData.PayLimit.Values) band.age_min = 99;
        // Stops half an hour before the pack's end, so that the refusal below comes from the
        // missing age band while the pack itself is still on sale.
        game.Sleep(schedule.Finish - GameUtil.NowTime - TimeSpan.FromMinutes(30));

        Assert.Equal(Text(CURRENCY_SHOP_TIME_OVER_CONFIRM), game.OpenCurrencyShop().TapPack(Flask).Message);
        var button = game.Answer().Entry(PlaceOf(Flask), "BuyButton");
        Assert.True(button.Active);
        // One hour leads from 30 minutes before the end to 30 minutes after it. The same button is
        // read again, so the shop must grey it while it stays open.
        game.Sleep(TimeSpan.FromHours(1));
        Assert.False(button.Active);
        Assert.Contains(Text(CURRENCY_SHOP_TIME_OVER), Shown.All("TimeText").Select(layer => layer.String));
    }

    [Fact]
    public void TheMonthlyCapStopsAPlayerWithoutABirthdayUntilNextMonth()
    {
        using var game = GameHost.AtHome();
        // One barrel costs 4000 yen. A second would bring the month to 8000, above the cap of
        // 5000, and the message names both sums.
        game.OpenCurrencyShop().BuyPack(Barrel).Acknowledge();
        Assert.Equal(
            Text(CURRENCY_SHOP_PAYLIMIT, MasterData.PayLimit.Get(0)!.name, 5000, 8000), game.TapPack(Barrel).Message);

        Assert.Contains("5000円未満", game.Message);

        // The last minute of April's last day, by the game's hour.
        game.Answer().Sleep(new DateTime(2026, 5, 1, 3, 50, 0) - GameUtil.NowTime).LogInAgain();
        Assert.Equal(4000, UserData.Player.MonthPay);
        // The ten minutes reach four o'clock, when the game's new month begins. The spending
        // starts again at 0 and the second barrel makes it 4000, while the currency of both
        // barrels adds up to 3000.
        game.Sleep(TimeSpan.FromMinutes(10))
            .LogInAgain()
            .OpenCurrencyShop()
            .BuyPack(Barrel)
            .Acknowledge()
            .CheckHoldings();
        Assert.Equal((3000, 4000, 0), Books);
    }

    [Theory]
    [InlineData("before the report")]
    [InlineData("after the grant")]
    [InlineData("with the server lost")]
    public void APurchaseCutOffIsCountedOnceAtTheNextStart(string moment)
    {
        string disk;
        using (var game = GameHost.AtHome())
        {
            game.OpenCurrencyShop().OrderPack(Flask);
            // The server goes away only after the order sheet is open, so the payment succeeds and
            // just its report fails.
            if (moment == "with the server lost") game.LoseServer();
            // A paused store holds the purchase back, so this copy of the device is taken before
            // the server has heard of it.
            Store.Paused = moment == "before the report";
            game.Tap("OrderYesButton");
            // The copy is made straight after the tap, before any message is answered, and stands
            // for a device cut off at that moment. What the first game does afterwards cannot
            // reach it.
            disk = GameHost.CopyDevice();
            Assert.DoesNotContain(UserData.UserID, File.ReadAllText(StoreFile));
            if (moment == "after the grant") Assert.Equal(Text(CURRENCY_SHOP_RESULT, Flask), game.Message);
            if (moment == "with the server lost") Assert.Equal(UserText.WEB_NORMAL_ERROR_TEXT, game.Message);
        }

        // Starting from the copy must settle the purchase without a word to the player: granted if
        // it was not yet, and not granted twice if it was.
        using var next = GameHost.AtHome(disk);
        next.Wait(1).CheckHoldings();
        Assert.Equal((FlaskDrops, FlaskYen, 0), Books);
        Assert.False(Popup.System.Active);
    }

    [Fact]
    public void AReportIsSentAgainWhenTheServerIsBack()
    {
        using var game = GameHost.AtHome();
        game.OpenCurrencyShop().OrderPack(Flask).LoseServer().Tap("OrderYesButton");
        Assert.Equal(UserText.WEB_NORMAL_ERROR_TEXT, game.Message);
        // The server has to be back before the error is answered, because that answer sends the
        // report again. The second answer closes the message that follows.
        game.FindServer().Answer().Answer().CheckHoldings();
        Assert.Equal((FlaskDrops, FlaskYen, 0), Books);
    }

    [Fact]
    public void AStoreFileThatCannotBeReadClosesOnlyTheStore()
    {
        using var game = GameHost.AtHome().ExpectError(TestStore.FileName);
        // A directory under the file's name makes reading fail. CreateDirectory would throw if the
        // store had already written its file there, so nothing may be bought before this line.
        Directory.CreateDirectory(StoreFile);
        game.LogInAgain().OpenCurrencyShop().TapPack(Flask);
        // The login in between went through, so the failure shows itself only when a pack is
        // ordered.
        Assert.Equal(UserText.WEB_RETRY_ERROR_TEXT, game.Answer().Message);
    }

    [Fact]
    public void ARefusedReceiptIsSentAgainAtTheNextStartAndHidesNoOtherPurchase()
    {
        var device = GameHost.NewDevice();
        using (var game = GameHost.AtHome(device))
        {
            // Writes purchases into the store's file from outside the game: one from a store with
            // a key array of its own, three from a store with the configured key. The one for the
            // player himself comes last, so the others have to be passed over to reach it.
            var forger = new TestStore(new byte[32], null!);
            forger.Pay(FlaskId, "");
            var honest = new TestStore(Formats.Config.Current.StoreKey, null!);
            honest.Initialize([], null!);
            honest.Pay(FlaskId, "somebody else");
            honest.Pay("no such product", "");
            honest.Pay(FlaskId, UserData.Player.TavelinID);

            Assert.Equal(UserText.WEB_PURCHASE_ERROR_TEXT, game.StartAgain().Message);
            ComeHomeAgain(game.Answer());
            game.CheckHoldings();
            // Of four purchases one is granted, and the three refused ones stay pending.
            Assert.Equal((FlaskDrops, FlaskYen, 3), Books);
        }

        // The refused purchases are still on the device, so the message returns. It comes right
        // after the title, before home, which is why this host is not made with AtHome.
        using var next = new GameHost(device);
        next.UntilTitle().Tap("Tap");
        Assert.Equal(UserText.WEB_PURCHASE_ERROR_TEXT, next.Message);
    }

    [Fact]
    public void EachFailureOfTheStoreEndsInItsOwnWay()
    {
        // Each case lists the failures that the store gives in turn and where the player ends up.
        // A single Unknown is tried again and leads to the order sheet, while two in a row lead to
        // a restart.
        const PurchaseFailure Unknown = PurchaseFailure.Unknown;
        (PurchaseFailure[] Failures, string End)[] cases =
        [
            ([PurchaseFailure.UserCancelled], "shop"),
            ([PurchaseFailure.DuplicateTransaction], "shop"),
            ([PurchaseFailure.PurchasingUnavailable], "restart"),
            ([PurchaseFailure.ExistingPurchasePending], "restart"),
            ([PurchaseFailure.ProductUnavailable], "restart"),
            ([PurchaseFailure.SignatureInvalid], "restart"),
            ([PurchaseFailure.PaymentDeclined], "restart"),
            ([Unknown, Unknown], "restart"),
            ([Unknown], "sheet"),
        ];
        using var game = GameHost.AtHome();
        foreach (var (failures, end) in cases)
        {
            // The failures are queued before the tap, because ordering the pack consumes them.
            foreach (var failure in failures) Store.Failures.Enqueue(failure);
            game.OpenCurrencyShop().TapPack(Flask).Answer();
            if (end == "restart")
            {
                Assert.Equal(UserText.WEB_RETRY_ERROR_TEXT, game.Message);
                ComeHomeAgain(game.Answer());
            }
            else
            {
                if (end == "sheet") game.Tap("OrderYesButton").Acknowledge();
                game.Wait(.5f).Tap("CloseButton").UntilClosed();
            }
            // For the other ends the default is three zeros. This holds only because the case that
            // really buys stands last; placed earlier, its 60 drops would show in the cases after
            // it.
            Assert.Equal(end == "sheet" ? (FlaskDrops, FlaskYen, 0) : default, Books);
        }
        game.CheckHoldings();
    }

    /// <summary>A parent says no the next day, or the game was restarted over the store's sheet.</summary>
    [Theory]
    [InlineData(PurchaseFailure.UserCancelled)]
    [InlineData(PurchaseFailure.PaymentDeclined)]
    [InlineData(PurchaseFailure.Unknown)]
    public void AFailureThatNobodyWaitsForStopsNothing(PurchaseFailure reason)
    {
        using var game = GameHost.AtHome();
        // Reports a failure for a pack that was not ordered in this run; the next purchase must
        // work as usual.
        Purchaser.Instance!.OnPurchaseFailed(FlaskId, reason);
        game.Wait(.5f).OpenCurrencyShop().BuyPack(Flask).Acknowledge().CheckHoldings();
        Assert.Equal((FlaskDrops, FlaskYen, 0), Books);

        // While the player buys another pack.
        game.OrderPack(Barrel);
        // The failure names the flask while the sheet shows the barrel, so the sheet must stay and
        // its order go through.
        Purchaser.Instance!.OnPurchaseFailed(FlaskId, reason);
        Assert.Equal(Text(CURRENCY_SHOP_RESULT, Barrel), game.Wait(.5f).Tap("OrderYesButton").Message);
        game.Acknowledge();

        // Waits for the short time in which the store has begun to open but is not ready, since a
        // failure arriving there must not stop the opening.
        game.StartAgain().Until(() => Purchaser.InitializeStart && !InAppPurchase.IsReady);
        Purchaser.Instance!.OnPurchaseFailed(FlaskId, reason);
        game.Until(() => InAppPurchase.IsReady);
    }

    [Fact]
    public void AStoreThatDoesNotOpenOrLacksAPackKeepsNobodyOut()
    {
        using var game = GameHost.AtHome();
        // Reopen wraps this first maker each time, so the withdrawn pack of the first case does
        // not carry over into the second.
        var make = Purchaser.MakeStore;
        Reopen(store => store.Withdrawn.Add("drops_first"));
        game.OpenCurrencyShop().Entry(0, "BuyButton");
        Assert.DoesNotContain(Once, Shown.All("ItemNameText").Select(layer => layer.String));

        Reopen(store => store.Closed = true);
        Assert.Equal(UserText.WEB_RETRY_ERROR_TEXT, game.OpenCurrencyShop().TapPack(Flask).Answer().Message);

        // The change is made to the new store before the game receives it, and the login that
        // follows makes the game ask for a store again.
        void Reopen(Action<TestStore> change)
        {
            Purchaser.MakeStore = () =>
            {
                var store = (TestStore)make();
                change(store);
                return store;
            };
            game.LogInAgain();
        }
    }

    [Fact]
    public void ADeliveryInTheBreweryCountsAtOnceAndIsAnnouncedAtHome()
    {
        using var game = GameHost.AtHome(with: account => account.Currency(300)).ToBrewery().PickMaterials().Brew(1);
        // Pays at the store without the shop, as a delivery that arrives while the player is
        // elsewhere.
        Store.Pay(FlaskId, UserData.Player.TavelinID);
        game.Until(() => Store.Pending.Count == 0).CheckHoldings();
        game.TapEntry(0, "GetButton").Tap("CurrencyButton").TakeReward();

        Assert.Equal(Text(CURRENCY_SHOP_RESULT, Flask), game.Tap("ReturnButton").Message);
        game.Answer().CheckHoldings();
        // Brewing was hurried with currency, so the sum must be below the full 360, yet the player
        // must have some left. The exact price does not matter here.
        Assert.InRange(UserData.Player.Currency, 1, 300 + FlaskDrops - 1);
        Assert.False(Popup.System.Active);
    }

    [Fact]
    public void ALateDeliveryIsAnnouncedOnceAndNeverForAnotherPack()
    {
        using var game = GameHost.AtHome();
        Store.Pay(FlaskId, UserData.Player.TavelinID);
        Assert.Equal(Text(CURRENCY_SHOP_RESULT, Flask), game.Message);
        game.Answer().CheckHoldings();

        // It arrives while the player makes up his mind about another pack.
        game.OpenCurrencyShop().TapPack(Barrel);
        // The delivery of the flask comes while the barrel's question is open. The message must
        // name the flask, and the barrel must not count as bought.
        Store.Pay(FlaskId, "");
        Assert.Equal(Text(CURRENCY_SHOP_RESULT, Flask), game.Answer().Message);
        game.Acknowledge().Tap("CloseButton").UntilClosed().Wait(1).CheckHoldings();
        // Two flasks make 120 drops and 320 yen; a barrel charged by mistake would show in both
        // sums.
        Assert.Equal((2 * FlaskDrops, 2 * FlaskYen, 0), Books);
        Assert.False(Popup.System.Active);
    }
}

using Engine;
using IAP;

namespace PlayHost;

/// <summary>Steps that a player takes in the shops.</summary>
public static class Shopping
{
    public static TestStore Store => (TestStore)Purchaser.Instance!.Store;

    public static UIShopItems Stalls => (UIShopItems)HomeVisit.Scene.CurrentUI!;

    public static GameHost ToShop(this GameHost game) => game.Tap("ShopButton").UntilOn(Home.SubScene.ShopItems);

    public static GameHost OpenStall(this GameHost game, int lineUp)
    {
        var tab = UserData.Shop.Keys.ToList().IndexOf(lineUp);
        return game.TapEntry(tab, "BannerPos").Until(() => Stalls.DispShopID == lineUp).Wait(1.2f);
    }

    public static GameHost TapProduct(this GameHost game, int product) =>
        game.TapEntry(Array.FindIndex(ShopItem.Of(Stalls.DispShopID), item => item.ShopId == product), "FrameBase");

    public static GameHost Buy(this GameHost game, int product) =>
        game.TapProduct(product).Tap("YesButton").CloseReward();

    public static GameHost OpenCurrencyShop(this GameHost game) => game.Tap("PlusButton");

    /// <summary>The place of a pack in the currency shop.</summary>
    public static int PlaceOf(string pack) =>
        MasterData.PayShop.Values
            .Where(row => Purchaser.Products.Any(product => product.Id == row.id))
            .OrderBy(row => row.sort_id)
            .ToList()
            .FindIndex(row => row.name == pack);

    public static GameHost TapPack(this GameHost game, string pack) => game.TapEntry(PlaceOf(pack), "BuyButton");

    /// <summary>In the currency shop: up to the store's sheet.</summary>
    public static GameHost OrderPack(this GameHost game, string pack)
    {
        game.TapPack(pack).Answer().Layer("OrderYesButton");
        return game;
    }

    /// <summary>In the currency shop: up to the message about the purchase.</summary>
    public static GameHost BuyPack(this GameHost game, string pack) => game.OrderPack(pack).Tap("OrderYesButton");

    /// <summary>Closes the list of goods received.</summary>
    public static GameHost CloseReward(this GameHost game) =>
        game.Until(() => DialogReward.Instance.IsMain)
            .Tap("PreButton")
            .Until(() => DialogReward.Instance.IsEnd)
            .Wait(.1f);

    /// <summary>Answers the message about a purchase and waits for the list of packs, which is fetched anew.</summary>
    public static GameHost Acknowledge(this GameHost game) => game.Answer().Wait(.2f).UntilIdle();
}

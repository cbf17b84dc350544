using Engine;
using IAP;

namespace PlayHost;

/// <summary>Steps that a player takes in the shops.</summary>
public static class Shopping
{
    public static TestStore Store => (TestStore)Purchaser.Instance.Store;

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
        game.Until(() => DialogReward.Instance.IsMain).Tap("PreButton").Until(() => DialogReward.Instance.IsEnd).Wait(.1f);

    /// <summary>Answers the message about a purchase and waits for the list of packs, which is fetched anew.</summary>
    public static GameHost Acknowledge(this GameHost game) => game.Answer().Wait(.2f).UntilIdle();
}

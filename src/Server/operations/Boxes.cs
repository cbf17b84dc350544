using static Id.CONSTANTS;

namespace Server;

/// <summary>More room for characters, cards and dishes, for premium currency.</summary>
public static class Boxes
{
    public static ApiCharaExtension.ResultData ExtendCharas(Turn turn, ApiCharaExtension.SendData _)
    {
        var account = turn.Account;
        account.CharaMax = Extend(
            account, account.CharaMax, CHARA_EXTENSION_PRICE, CHARA_EXTENSION_COUNT, MAX_CHARA_MAX);
        return new() { chara_max = account.CharaMax, currency = Money.Record(account) };
    }

    public static ApiCardExtension.ResultData ExtendCards(Turn turn, ApiCardExtension.SendData _)
    {
        var account = turn.Account;
        account.CardMax = Extend(account, account.CardMax, CARD_EXTENSION_PRICE, CARD_EXTENSION_COUNT, CARD_MAX_LIMIT);
        return new() { card_max = account.CardMax, currency = Money.Record(account) };
    }

    public static ApiFoodExtension.ResultData ExtendFoods(Turn turn, ApiFoodExtension.SendData _)
    {
        var account = turn.Account;
        account.FoodMax = Extend(account, account.FoodMax, FOOD_EXTENSION_PRICE, FOOD_EXTENSION_COUNT, MAX_FOOD_MAX);
        return new() { food_max = account.FoodMax, currency = Money.Record(account) };
    }

    /// <summary>Takes the price and returns the new capacity.</summary>
    static int Extend(Account account, int capacity, Id.CONSTANTS price, Id.CONSTANTS step, Id.CONSTANTS limit)
    {
        if (capacity >= Rule.Constant(limit)) throw new Refusal("limit");
        Money.Pay(account, Rule.Constant(price));
        // The game tests the limit for equality, so the last step ends exactly on it.
        return Math.Min(capacity + Rule.Constant(step), Rule.Constant(limit));
    }
}

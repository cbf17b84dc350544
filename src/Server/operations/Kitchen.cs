/*
 * Makes dishes, raises them, sells them and hands them to characters, working directly on the
 * account's list of foods. Mix and Sell both take dishes through Spend, which holds the rules on
 * what may be used up. Equip goes through Hand, so that the wearer and the "new" mark change
 * together. The wearer is kept on the dish as ecuid, where 0 means that nobody wears it.
 */
namespace Server;

/// <summary>Cooking, fusing, selling and wearing of dishes.</summary>
public static class Kitchen
{
    /// <summary>
    /// The most dishes that one call of Spend accepts, for fusing and selling alike.
    /// </summary>
    const int MostSpent = 10;

    public static ApiFoodCooking.ResultData Cook(Turn turn, ApiFoodCooking.SendData sent)
    {
        var account = turn.Account;
        if (!MasterData.Foods.ContainsKey(sent.food_id)) throw new Refusal("recipe");
        var recipe = MasterData.Foods[sent.food_id];
        if (!account.Items.Exists(stack => stack.iid == recipe.recipe && stack.qty > 0)) throw new Refusal("recipe");
        // Space is checked before credit and materials are taken.
        if (!Delivery.Fits(account, Id.ITEM_TYPES.FOOD, recipe.id)) throw new Refusal("box");

        Money.PayCredit(account, recipe.make_credit);
        foreach (var (material, count) in recipe.Ingredients()) Money.TakeMaterial(account, material, count);
        new Delivery(turn).Add(Id.ITEM_TYPES.FOOD, recipe.id, 1);
        // Relies on the delivery appending the new dish to the end of the list.
        return new() { food = account.Foods[^1] };
    }

    public static ApiFoodMix.ResultData Mix(Turn turn, ApiFoodMix.SendData sent)
    {
        var food = Held(turn.Account, sent.base_uid);
        var kind = MasterData.Foods[food.fid];
        if (food.lv >= kind.lv_max) throw new Refusal("level");

        var feeds = Spend(turn.Account, sent.food_uids, food.uid);
        var gain = feeds.Sum(feed => GameCalc.CalcFoodMixExp(MasterData.Foods[feed.fid], feed.lv, kind));
        // Experience stops at the threshold of the highest level. With a threshold of 1000, a sum
        // of 1200 is stored as 1000 and the rest is lost. The level is then derived from the
        // stored value, so this line must come first.
        food.exp = Math.Min(MasterData.ExpFood[kind.lv_max].exp, GameCalc.AddCapped(food.exp, gain));
        food.lv = MasterData.ExpFood.GetLv(food.exp, kind.lv_max);
        Goals.Count(turn, Id.CHALLENGE_ACTION_TYPES.FOOD_POWERUP);
        return new() { food = food };
    }

    public static ApiFoodSell.ResultData Sell(Turn turn, ApiFoodSell.SendData sent)
    {
        var price = Spend(turn.Account, sent.food_uids).Sum(food => MasterData.Foods[food.fid].sell_credit);
        return new() { receive = new Delivery(turn).Add(Id.ITEM_TYPES.CREDIT, 0, price).Record };
    }

    public static ApiEquipFood.ResultData Equip(Turn turn, ApiEquipFood.SendData sent)
    {
        var chara = Characters.Held(turn.Account, sent.chara_uid);
        if (sent.food_uids is { Length: > 1 }) throw new Refusal("count");
        // Everything the character wears comes off first, so a null or empty list just undresses
        // it. A dish that another character wears simply changes its wearer.
        foreach (var worn in turn.Account.Foods.Where(food => food.ecuid == chara.uid)) Hand(worn, 0);
        if (sent.food_uids is [var uid]) Hand(Held(turn.Account, uid), chara.uid);
        return new();
    }

    // Gives a dish to a character. The game itself removes the "new" mark from a dish that changes hands, and sends no
    // request for it.
    static void Hand(CommonFoodResultData food, long wearer)
    {
        food.ecuid = wearer;
        food.isnew = false;
    }

    static CommonFoodResultData Held(Account account, long uid) =>
        account.Foods.Find(food => food.uid == uid) ?? throw new Refusal("uid");

    /// <summary>
    /// Removes dishes from the account. A uid that is named twice is refused, because the dish is no longer held the
    /// second time.
    /// </summary>
    static List<CommonFoodResultData> Spend(Account account, long[]? uids, long baseUid = 0)
    {
        // Null, an empty list and more than ten uids are refused. Below, the base of a fusion,
        // favourites and worn dishes are refused too.
        if (uids is not { Length: > 0 and <= MostSpent }) throw new Refusal("count");
        var spent = new List<CommonFoodResultData>();
        foreach (var uid in uids)
        {
            var food = Held(account, uid);
            if (uid == baseUid || food.fav || food.ecuid > 0) throw new Refusal("uid");
            account.Foods.Remove(food);
            spent.Add(food);
        }
        return spent;
    }
}

using QvUtil;

namespace PlayHost;

/// <summary>The kitchen on a <see cref="Journey"/>.</summary>
static class Cook
{
    const int MostAtOnce = 10;

    static IEnumerable<FoodData> Unworn => UserData.Foods.Values.Where(dish => !dish.IsEquip);

    /// <summary>The finest recipe first, from what ranks and brews don't need.</summary>
    public static void MakeDishes(GameHost game)
    {
        if (NextRecipe() == null) return;
        game.ToDishes().ToRecipes();
        for (MasterFoods.Items chosen = null; NextRecipe() is { } recipe; chosen = recipe)
        {
            if (recipe != chosen) game.Settle().TapDishKind(recipe.id);
            game.Tap("CookingBuildButton").Answer().Watch("Pot");
        }
    }

    /// <summary>Every member gets a dish, and a finer one in place of a plainer one.</summary>
    public static void Serve(GameHost game)
    {
        while (Unworn.MaxBy(dish => (dish.Mst.rarity, dish.Lv)) is { } dish
            && Plans.Members.MinBy(Fineness) is var eater
            && Fineness(eater) < (int)dish.Mst.rarity)
        {
            Choose(game, dish).Tap("CookingEquipButton").TapFriend(eater.UID).Tap("DecisionButton").Settle();
            if (Popup.System.Active) game.Reply(yes: true);
            if (eater.Food != dish) throw game.Failure($"{eater.Name} has not taken the dish.");
        }

        static int Fineness(CharaData chara) => (int)(chara.Food?.Mst.rarity ?? 0);
    }

    /// <summary>What nobody wears goes into the team's dish of the lowest level.</summary>
    public static void Fuse(GameHost game)
    {
        while (Unworn.Take(MostAtOnce).ToArray() is [_, ..] feeds
            && Plans.Members.Select(chara => chara.Food).Where(dish => dish is { IsLvCap: false })
                .MinBy(dish => dish.Lv) is { } worn)
        {
            Choose(game, worn).Tap("CookingFusionButton").UntilOn(Home.SubScene.FoodsMix).Tap("CookingIcon01");
            foreach (var feed in feeds) game.TapDish("FoodListSelect", feed.UID, KitchenVisit.Cell);
            game.CloseBy("DecisionButton").Tap("FusionButton").Tap("YesButton").Watch("CookingIconMain");
            game.Tap("ReturnButton").UntilOn(Home.SubScene.FoodsList);
        }
    }

    static MasterFoods.Items NextRecipe() => UserData.Foods.HolderOver ? null : MasterData.Foods.Values
        .Where(recipe => UserData.Item.CheckHave(recipe.recipe) && Plans.CanSpare(recipe.make_credit))
        .Where(recipe => recipe.Ingredients().All(one => Plans.Surplus(one.id) - one.count >= Plans.Stock(one.id)))
        .MaxBy(recipe => recipe.rarity);

    static GameHost Choose(GameHost game, FoodData dish)
    {
        if (HomeVisit.Scene.Current != Home.SubScene.FoodsList) game.ToDishes();
        game.Settle();
        var isChosen = SceneLists.View<AeScrollViewSelect>("FoodList").Select?.UID == dish.UID;
        return isChosen ? game : game.TapDish("FoodList", dish.UID);
    }
}

using QvUtil;

namespace PlayHost;

/// <summary>Steps that a player takes in kitchen, forge and warehouse.</summary>
public static class KitchenVisit
{
    public const string Plate = "CookListButton";
    public const string Cell = "Plate";

    public static GameHost ToDishes(this GameHost game) => game.Tap("CookingButton").UntilOn(Home.SubScene.FoodsList);

    public static GameHost ToRecipes(this GameHost game) => game.Tap("BuildButton").UntilOn(Home.SubScene.FoodsCreate);

    public static GameHost ToSelling(this GameHost game) => game.Tap("ReleaseButton").UntilOn(Home.SubScene.FoodsSell);

    /// <summary>The entries of a list of the scene.</summary>
    public static List<IElementBase> Entries(string list) => SceneLists.View<AeScrollView>(list).ElmList;

    public static GameHost TapDish(this GameHost game, string list, long uid, string layer = Plate)
    {
        game.Entry(0, layer);
        return game.TapEntry(Entries(list).FindIndex(entry => entry.UID == uid), layer).Wait(.1f);
    }

    /// <summary>Taps the plate of a recipe.</summary>
    public static GameHost TapDishKind(this GameHost game, int food) =>
        game.TapEntry(Entries("FoodRecipeList").FindIndex(entry => entry.MasterId == food), Plate).Wait(.1f);

    /// <summary>Taps the icon of a character in the picker of wearers.</summary>
    public static GameHost TapFriend(this GameHost game, long uid)
    {
        game.Entry(0, Cell);
        return game.TapEntry(ScrollCharaIcon.Small().IconDataList.FindIndex(entry => entry.UID == uid), Cell).Wait(.1f);
    }

    /// <summary>Waits for a dialog, and closes it by one of its buttons.</summary>
    public static GameHost CloseBy(this GameHost game, string button)
    {
        var layer = game.Layer(button);
        // A popup takes no tap before it has seen the finger lifted.
        return game.Wait(.1f)
            .Tap(layer)
            .Until(() => !Shown.All(button).Contains(layer), "the dialog has closed")
            .Settled();
    }

    /// <summary>Until a request that was just asked for is answered, and its sign has given the touches back.</summary>
    public static GameHost Settled(this GameHost game) => game.Wait(.1f).UntilIdle().Wait(.3f);

    /// <summary>Answers the message window, and waits for what that has started.</summary>
    public static GameHost Reply(this GameHost game, bool yes) => game.Answer(yes).UntilClosed().Settled();

    public static bool Shows(string layer) => Shown.All(layer).Length > 0;

    public static string[] Texts(params string[] layers) => [.. layers.Select(Shown.Text)!];
}

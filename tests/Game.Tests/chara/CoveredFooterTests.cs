using static PlayHost.CharaPlay;

namespace Game.Tests.Charas;

/// <summary>Performances lie over the footer. A tap on its place must not lead away.</summary>
public class CoveredFooterTests
{
    [Fact]
    public void TheTapThatEndsAFusionReachesNoButton()
    {
        using var game = GameHost.AtHome(with: a => a.Chara(1005));
        var footer = game.Layer("CookingButton");
        game.ToGrowth(UserData.FavoriteChara!.UID, "FusionButton").Tap("CharaIcon01").Pick(Spare[0]);
        game.Tap("DecisionButton").Settle().Tap("CharacterFusionButton").Tap("YesButton");
        game.Until(() => Shown.All("Veil").Length > 0).Wait(.6f).Tap(Shown.Middle(footer)).Wait(.1f);
        Assert.Empty(Shown.All("Veil"));
        Assert.Equal(Home.SubScene.CharaMix, HomeVisit.Scene.Current);
        // A double click at the end leads nowhere either.
        game.Tap(Shown.Middle(footer)).Wait(1);
        Assert.Equal(Home.SubScene.CharaMix, HomeVisit.Scene.Current);
        game.Tap("CookingButton").UntilOn(Home.SubScene.FoodsList);
    }

    [Fact]
    public void NoTapLeadsAwayWhileTheScreenDarkensForARankUp()
    {
        using var game = GameHost.AtHome(with: a => a.Credit(20_000).AllMaterials(200));
        var footer = game.Layer("CookingButton");
        game.ToGrowth(UserData.FavoriteChara!.UID, "EvoButton").Tap("DecisionButton").Answer();
        game.Until(() => LoaderScreen.IsBusy).Wait(.3f).Tap(Shown.Middle(footer)).Wait(1);
        Assert.Equal(Home.SubScene.CharaRankUp, HomeVisit.Scene.Current);
        while (!DialogCharaRankUpConfirmation.Instance.IsMain) game.Tap(Shown.Middle(footer)).Wait(.2f);
        game.Tap("YesButton").Settle().Tap("CookingButton").UntilOn(Home.SubScene.FoodsList);
        Assert.False(LoaderScreen.IsDisp);
    }
}

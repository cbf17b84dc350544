using System.Numerics;
using static Game.Tests.Stories.Scripts;
using static PlayHost.Reading;
using static ScriptCommand;
using Player = Script.Player;

namespace Game.Tests.Stories;

/// <summary>
/// Which touches a script lets through. The screens' own layouts serve as pointers, since they lie on the real buttons.
/// </summary>
public class GateTests
{
    static readonly Vector2 menuButton = new(-884, 300), shopTab = new(474, -470), yes = new(204, -152);

    static GameHost Point(GameHost game, Id.Ae layout, Id.Atlas atlas, string layer) =>
        game.Play(AeAreaTap, layout, atlas, layer, TapWait).Until(() => EventScript.TouchAe.Area != null).Wait(.4f);

    [Fact]
    public void TheTapOnAPointerPressesTheButtonAndOneBesideItNothing()
    {
        using var game = GameHost.AtHome();
        Point(game, Id.Ae.SideMenu, Id.Atlas.SideMenu, "SubMenuButton").Tap(shopTab).Wait(1);
        Assert.Equal(Home.SubScene.Home, HomeVisit.Scene.Current);
        Assert.IsType<Script.AeAreaTap>(Player.Current);

        game.Tap(menuButton).Wait(1);
        Assert.True(DialogSubMenu.Instance.IsMain);
        Assert.IsType<Script.TapWait>(Player.Current);
    }

    [Fact]
    public void APointerDarkensWhatDoesNotAnswer()
    {
        using var game = GameHost.AtHome().Wait(1);
        var before = game.TakePicture();
        Point(game, Id.Ae.Tutorial_MainMenu_Hensei, Id.Atlas.Tutorial, "TapArea");
        var teams = Shown.Middle(EventScript.TouchAe.Area!) + new Vector2(100, 0);
        Assert.InRange(Light(game.TakePicture(), teams), Light(before, teams) - 5, 255);
        Assert.InRange(Light(game.TakePicture(), shopTab), 0, Light(before, shopTab) * 3 / 4);

        game.Tap(EventScript.TouchAe.Area!).Wait(.5f);
        Assert.Equal(Light(before, shopTab), Light(game.TakePicture(), shopTab));

        static int Light(TestHost.Picture picture, Vector2 place) =>
            picture.At((int)place.X + 960, (int)place.Y + 540) >> 16;
    }

    [Fact]
    public void ATapGoesOnlyToTheTopmostOfWindowDialogAndScreen()
    {
        using var game = GameHost.AtHome().Tap("SubMenuButton").Wait(1);
        var answered = false;
        PopupWrapper.YesNoWindow("?", null, () => answered = true);
        Point(game.Wait(1), Id.Ae.SubMenu, Id.Atlas.SubMenu, "OtherButton")
            .Until(() => Shown.Middle(EventScript.TouchAe.Area!).Y > -200);
        game.Tap(yes).Wait(1);
        Assert.True(answered);
        Assert.True(DialogSubMenu.Instance.IsMain, "the dialog has a button below the window's");

        Point(game, Id.Ae.MainMenu, Id.Atlas.MainMenu, "ShopButton").Tap(shopTab).Wait(1);
        Assert.IsType<Script.TapWait>(Player.Current);
        Assert.Equal(Home.SubScene.Home, HomeVisit.Scene.Current);

        game.Play(AeAreaEdge, Id.Ae.SubMenu, Id.Atlas.SubMenu, "CloseButton", TapWait)
            .Wait(.5f)
            .Tap(new Vector2(560, 324))
            .Wait(1);
        Assert.False(GameDialog.Active);
    }

    /// <summary>Else the script would wait for what the button has not done.</summary>
    [Fact]
    public void APressFromBeforeThePointerCountsNeitherForItNorForTheButton()
    {
        var close = new Vector2(560, 324);
        using var game = GameHost.AtHome().Tap("SubMenuButton").Wait(1);
        game.Play(AeAreaTap, Id.Ae.SubMenu, Id.Atlas.SubMenu, "CloseButton", TapWait);
        _ = new Network.ApiGetServerTime();
        game.Press(close).UntilIdle().Until(PointerShows).Release().Wait(1);
        Assert.True(DialogSubMenu.Instance.IsMain);
        Assert.IsType<Script.AeAreaTap>(Player.Current);

        game.Until(PointerShows).Tap(close).Wait(1);
        Assert.False(GameDialog.Active);
        Assert.IsType<Script.TapWait>(Player.Current);

        bool PointerShows() =>
            EventScript.TouchAe.Area is { } area
            && area.CheckHit(close.X, close.Y)
            && area.CheckHit(close.X + 5, close.Y - 3);
    }

    [Fact]
    public void AStoryThatEndsDuringARequestLeavesTheTabsAsQuickAsBefore()
    {
        using var game = GameHost.AtHome().Play(TalkText, "あ").UntilLine();
        _ = new Network.ApiGetServerTime();
        Player.End();
        game.UntilIdle();
        var (arms, teams) = (game.Layer("ArmsButton"), game.Layer("OrganizationButton"));
        game.Tap(arms).Step(3);
        game.Tap(teams).UntilOn(Home.SubScene.TeamsTop);
    }

    [Fact]
    public void AnErrorWindowTakesTouchesAndTheScriptNoneMeanwhile()
    {
        using var game = GameHost.AtHome().Play(TalkText, "あ").UntilLine();

        // The script keeps this one locked, and the error comes behind it.
        var locked = new Popup.OkWindow("locked");
        game.Wait(1);
        ErrorMessage.Callback();
        game.Wait(1);
        Assert.Equal(UserText.WEB_NORMAL_ERROR_TEXT, game.Message);
        game.Answer().Step();
        Assert.True(LineWaits);
        Assert.Same(locked, Popup.System.Current);

        game.Tap(OnTalk).UntilEnd().Answer();
    }

    [Fact]
    public void ARequestOfAScriptCanBeSentAgain()
    {
        using var game = GameHost.AtHome().LoseServer().Play(FlagComplete, Id.TUTORIAL_FLAGS.BATTLE_RESULT_03);
        Assert.Equal(UserText.WEB_NORMAL_ERROR_TEXT, game.Message);
        game.FindServer().Answer().UntilEnd().CheckHoldings();
        Assert.True(UserData.Tutorial.Check((int)Id.TUTORIAL_FLAGS.BATTLE_RESULT_03));
    }

    [Fact]
    public void TheQuitQuestionIsAnsweredUnderAScript()
    {
        using var game = GameHost.AtHome().Play(TalkText, "あ").UntilLine();
        game.Back();
        game.Wait(1).Tap(yes with { X = -yes.X }).Wait(1);
        Assert.True(LineWaits);
        game.Tap(OnTalk).UntilEnd();
    }

    [Fact]
    public void AMaskTakesOneClickOnItsButtonAndGoesWithTheScript()
    {
        using var game = GameHost.AtHome()
            .Play(TutorialButtonFilter, 4, TutorialButtonFilter, 6, TutorialButtonFilter, 6)
            .Wait(.2f);
        game.Keep("script-mask")
            .Tap(menuButton)
            .Tap(shopTab)
            .UntilOn(Home.SubScene.ShopItems)
            .Tap(Vector2.Zero)
            .Wait(.2f);
        Assert.False(GameDialog.Active);
        Assert.True(Player.Active);

        Player.End();
        Assert.False(Engine.Scenes.FindFirst<Script.TutorialMasks>()?.Object.Active ?? false);
        AssertNothingLeft();
    }
}

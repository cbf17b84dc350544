/*
 * Changes scenes while something is still under way: requests, open windows, taps, a notice or the
 * question about quitting. Most targets are registered as empty scenes, so that only the leaving
 * is tested and not what the next scene would load. Some tests leave through the ChangeScene of
 * the current base scene, others through GameManager.LoadScene. What they check is that a window
 * may outlast its scene but its answer has no effect there, and that notices wait until the home
 * screen is free.
 */
using Engine;
using Network;

namespace Game.Tests.Play;

/// <summary>From one game scene to another.</summary>
public sealed class SceneChangeTests
{
    [Fact]
    public void AGameSceneLeavesWhenNothingIsOnItsWay()
    {
        using var game = GameHost.AtHome();
        Scenes.Register("Elsewhere", () => { });
        var home = (GameBaseScene)Qv.SceneManager.BaseScene!;
        game.ExpectError("there is no scene");
        // A change to an unknown scene must report its error and leave the loader free, or the
        // real change below could not be told from this one.
        home.ChangeScene("Nowhere", LoaderScreen.Mode.Screen);
        Assert.False(LoaderScreen.IsBusy);

        var heard = false;
        PopupWrapper.OkWindow("from home", () => heard = true);
        // Two requests are on their way when the scene is asked to leave. Both must be done by the
        // time the next one stands.
        ApiGetServerTime[] requests = [new(), new()];
        home.ChangeScene("Elsewhere", LoaderScreen.Mode.Screen);
        Assert.True(LoaderScreen.IsBusy);
        game.UntilScene("Elsewhere");
        Assert.All(requests, request => Assert.True(request.Done));
        Assert.Equal("from home", game.Message);
        game.Answer().Step(5);
        // The window could still be read and answered in the new scene, but the callback belonged
        // to the old one and must not run.
        Assert.False(heard);
    }

    [Theory]
    [InlineData("SakeBrewing")]
    [InlineData("Home")]
    public void ASceneThatIsBeingLeftTakesNoTaps(string next)
    {
        using var game = GameHost.AtHome().Tap("ChallengeButton").UntilOn(Home.SubScene.Challenge).Wait(1);
        // Looked up once while the screen still stands, because the loop goes on tapping the same
        // spot until the scene is destroyed.
        var goal = game.Entry(1, "ChallengeButton");
        var home = (GameBaseScene)Qv.SceneManager.BaseScene!;
        home.ChangeScene(next, LoaderScreen.Mode.Screen);
        while (!home.Destroyed) game.Tap(goal);
        // An open window would mean that one of those taps had got through to the goal's button.
        Assert.False(Popup.System.Active);
    }

    /// <summary>The window of a question outlives its scene, but its answer must not reach a screen that is gone.</summary>
    [Fact]
    public void AQuestionEndsWithItsSceneWhicheverWayItEnds()
    {
        using var game = GameHost.AtHome().Tap("ChallengeButton").UntilOn(Home.SubScene.Challenge).Wait(1);
        game.TapEntry(1, "ChallengeButton").Step(20);
        Scenes.Register("Elsewhere", () => { });
        GameManager.LoadScene("Elsewhere");
        game.UntilScene("Elsewhere").Answer(right: false).Step(5);
        Assert.False(Popup.System.Active);
    }

    [Theory]
    [InlineData("Battle")]
    [InlineData("SakeBrewing")]
    public void WhatWasLeftInTheMiddleIsOffered(string scene)
    {
        using var game = GameHost.AtHome();
        Scenes.Register(scene, () => { });
        GameManager.LoadScene("Restart");
        // The order matters: the player's data must have been loaded before it is altered, and
        // altered before the answer, after which the game chooses where to go.
        game.UntilScene("Title").UntilTitle().Tap("Tap").Until(() => UserData.Deck is { Count: > 0 });
        if (scene == "Battle") UserData.Battle.BattleLogID = 1;
        else UserData.Player.Reroll = [new() { uid = 1 }];
        game.Answer().UntilScene(scene);
        // Only the unfinished brewing switches the reroll on. After the battle case it must be
        // off.
        Assert.Equal(scene == "SakeBrewing", UserData.Player.RerollOn);
    }

    [Fact]
    public void ANoticeThatTheDesktopDoesNotShowWaitsForAFreePlace()
    {
        const string News = "お酒ができました。";
        using var game = GameHost.AtHome(with: account => account.OpenQuest(101).AllFlags());
        game.Tap("OrganizationButton").UntilOn(Home.SubScene.TeamsTop);
        // Due after one second, while the team screen is shown. The notice must stay hidden there
        // and behind the menu at home, and appear once the menu is closed.
        LocalNotification.Send("一番蔵", News, 1);
        game.Wait(3);
        Assert.Null(Shown.Text("Body"));

        game.Tap("HomeButton").UntilOn(Home.SubScene.Home).Wait(1).Keep("notice-home").Tap("SubMenuButton").Wait(.5f);
        Assert.Null(Shown.Text("Body"));
        game.Tap("CloseButton").UntilClosed().Wait(1);
        Assert.Equal(News, Shown.Text("Body"));
        game.Wait(5);
        Assert.Null(Shown.Text("Body"));

        // A window comes while the next one still loads.
        var due = false;
        Notifications.Due += (_, _) => due = true;
        LocalNotification.Send("一番蔵", News, 1);
        // One step after the notice is due its display has begun but is not finished. The window
        // opened at that moment comes first, and the notice must follow after its answer.
        game.Until(() => due).Step();
        PopupWrapper.OkWindow("", null);
        game.Wait(1).Answer().Wait(1);
        Assert.Equal(News, Shown.Text("Body"));
        game.Wait(5);

        LocalNotification.Send("一番蔵", News, 1);
        // Six seconds are longer than the notice needs to come due and be shown at home, so a
        // battle that let it through would be noticed.
        game.SetOut(101).UntilWave().Keep("notice-battle").Wait(6);
        Assert.Null(Shown.Text("Body"));
    }

    [Fact]
    public void TheBackKeyAsksWithAnInputOfItsOwn()
    {
        using var game = new GameHost();
        game.UntilTitle();
        void AskAndAnswer(string button)
        {
            game.Back().Until(() => QuitQuestion.Window is { IsOpen: true });
            Assert.Equal(UserText.QUIT_TEXT, QuitQuestion.Window!.Text);
            // The button is taken from the question's own animation and not searched by name, as
            // the screen below may have buttons too and the gate for touches may be closed.
            game.Tap(QuitQuestion.Window!.Ae![button]);
            game.Until(() => QuitQuestion.Window == null);
        }

        // The title takes taps all over the screen, but not those meant for the question.
        AskAndAnswer("ButtonNo");
        Assert.True(Scenes.FindFirst<Title>()!.IsIdle && !App.Ending);

        // As under a script: the gate is closed, and stays so.
        Qv.Touch.Enable = false;
        AskAndAnswer("ButtonNo");
        // The question must work through the closed gate without opening it for the screen below.
        Assert.False(Qv.Touch.Enable);

        // The first question is cleared away with all windows and its scene is left. The key must
        // still be able to ask anew, and this time yes ends the game.
        game.Back();
        PopupWrapper.Clear();
        GameManager.LoadScene("Terms");
        AskAndAnswer("ButtonYes");
        Assert.True(App.Ending);
    }
}

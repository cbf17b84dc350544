/*
 * Walks from the first start through notice, title, sign-up and download to home, and then along
 * the ways on which this can go wrong. A test that needs a second start opens a new GameHost on
 * the same device folder, which carries over what was saved. The others decline the download, lose
 * the server at one step after another, start with a damaged save or meet a server of another
 * version. Each of them checks the message shown and whether the game can go on from there.
 */
namespace Game.Tests.Play;

/// <summary>The road from the first start to home, as a player walks it.</summary>
public sealed class RoadTests
{
    [Fact]
    public void FromTheFirstStartToHome()
    {
        var device = GameHost.NewDevice();
        using (var game = new GameHost(device))
        {
            game.UntilScene("Terms").Step(40);
            game.Keep("road-notice").UntilTitle().Keep("road-title");
            game.Tap("Tap").Until(() => UISelectCreateMenu.Instance.IsMain).Keep("road-choice");
            game.Tap("SignUpButton").Until(() => UIUserCreate.Instance.IsMain).Keep("road-form").Tap("YesButton");
            // An empty name is refused with a message. After the answer the form is still there
            // and takes the name.
            Assert.Equal(UserText.Get(Id.USER_TEXT.USER_CREATE_USERNAME_EMPTY), game.Message);
            game.Answer().Fill("UserName", "はなこ").Tap("YesButton");
            Assert.Contains("はなこ", game.Message);
            game.Keep("road-confirm").Answer();
            Assert.Contains("MB", game.Message);
            game.Keep("road-download").Answer().UntilScene("FullInstall").Until(() => Qvam.Installer.Check(0, 5)).Step(20);
            game.Keep("road-install").UntilScene("Home");
            Assert.Equal(("はなこ", true), (UserData.Player.UserName, Qvam.Installer.Installed));
            game.Until(() => Shown.Text("CharaTalk")?.StartsWith("ようこそ") == true, "the tutorial begins");
        }

        // The next day everything is there, and one touch is enough.
        using (var game = new GameHost(device))
        {
            game.UntilTitle().Keep("road-again").Tap("Tap").UntilScene("Home");
            Assert.Equal("はなこ", UserData.Player.UserName);
        }
    }

    [Fact]
    public void WhoeverDeclinesTheDownloadKeepsTheAccount()
    {
        using var game = new GameHost();
        game.SignUp().Answer(right: false).UntilTitle();
        // The account already exists when the download is declined. The next tap must therefore
        // lead straight to the download question with the same id, not to a second sign-up.
        var account = UserData.UserID;
        game.Tap("Tap");
        Assert.Contains("MB", game.Message);
        Assert.Equal(account, UserData.UserID);
        game.Answer().UntilScene("Home");
        Assert.Equal("はなこ", UserData.Player.UserName);
    }

    [Fact]
    public void ServerClosedOldAndGoneAtEachStep()
    {
        using var game = new GameHost();
        game.ExpectError("assets: ");
        game.UntilTitle().Tell("close 蔵のそうじ中です。", "open").Tap("Tap");
        Assert.Equal("蔵のそうじ中です。", game.Message);
        game.Answer().UntilTitle().Tell("open").LoseServer().Tap("Tap");
        Again(game).Tap("SignUpButton").Fill("UserName", "はなこ").Tap("YesButton").LoseServer().Answer();
        Again(game);
        // Each step names a moment during loading at which the server is lost. The conditions are
        // met in this order within one run, as every retry carries on to the next of them.
        foreach (var (step, reached) in new (string, Func<bool>)[]
        {
            ("the asset list", () => UserEntry.Progress == 30),
            ("the tables", () => UserEntry.Progress == 50),
            ("the login", () => UserEntry.Ready && Network.System.Active),
        })
        {
            game.Until(reached, step).LoseServer();
            Again(game);
        }
        Assert.Contains("MB", game.Message);
        // The last loss falls into the download itself. After the retry the game must reach home
        // without another question.
        game.Answer().Until(() => Qvam.Installer.Check(0, 5)).LoseServer();
        Again(game).UntilScene("Home");

        static GameHost Again(GameHost game)
        {
            // The message is checked while the server is still gone. The server must be back
            // before the answer, because the answer lets the game try again and would otherwise
            // meet the same error.
            Assert.Equal(UserText.WEB_NORMAL_ERROR_TEXT, game.Message);
            return game.FindServer().Answer();
        }
    }

    [Fact]
    public void ABrokenSaveIsToldAndReplaced()
    {
        var device = GameHost.NewDevice();
        // The file itself is valid JSON. Only the text stored under the save's key, "{half",
        // cannot be read, so the test reaches the handling of a broken save and not that of a
        // broken file.
        Engine.Storage.Write(Path.Combine(device, "preferences.json"), $$"""{"{{SaveLoad.SAVE_KEY}}":"{half"}""");
        using (var game = new GameHost(device))
        {
            game.ExpectError("the local save");
            Assert.Equal(UserText.START_SAVEDATA_BROKEN, game.Message);
            // Gives the game time to move on by itself, which it must not do before the message
            // has been answered.
            game.Step(100);
            Assert.Equal("Terms", Engine.Scenes.Active);
            game.Answer().UntilTitle().Tap("Tap").Tap("BackButton").UntilTitle();
        }
        // The second start expects no error: had the broken save not been replaced, its message
        // would come up again.
        using (var game = new GameHost(device)) game.UntilTitle();
    }

    [Fact]
    public void AnOldVersionStopsForGood()
    {
        using var game = new GameHost();
        game.UntilTitle().Tell("version 1.10", $"version {Qv.Define.VERSION}").Tap("Tap");
        Assert.Equal(UserText.START_UP_PACKAGE, game.Message);
        // Even with the matching version back on the server, the title does not become idle again
        // within 100 steps, and so takes no taps.
        game.Answer().Tell($"version {Qv.Define.VERSION}").Step(100);
        Assert.False(Engine.Scenes.FindFirst<Title>()!.IsIdle);
    }
}

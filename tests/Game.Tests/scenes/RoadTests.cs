using Engine;

namespace Game.Tests.Play;

/// <summary>The road from the first start to home, as a player walks it.</summary>
public sealed class RoadTests
{
    [Fact]
    public void FromTheFirstStartToHome()
    {
        using var game = new GameHost();
        game.UntilScene("Terms").Step(40);
        game.Keep("road-1-notice");
        game.UntilTitle().Keep("road-2-title");
        game.Tap("Tap").Until(() => UISelectCreateMenu.Instance.IsMain).Keep("road-3-choice");
        game.Tap("SignUpButton").Until(() => UIUserCreate.Instance.IsMain).Keep("road-4-form");
        game.Fill("UserName", "はなこ").Tap("Year");
        game.Step(2);
        game.Keep("road-5-picker");
        game.Tap("Year").Tap("YesButton");
        Assert.Contains("はなこ", game.Message);
        game.Keep("road-6-confirm");
        game.Answer();
        Assert.Contains("MB", game.Message);
        game.Keep("road-7-download");
        game.Answer().UntilScene("FullInstall").Step(60);
        game.Keep("road-8-install");
        game.UntilScene("Home");
        Assert.Equal(("はなこ", true), (UserData.Player.UserName, Qvam.Installer.Installed));
    }
}

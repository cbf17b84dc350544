namespace Game.Tests.Play;

/// <summary>The game begins anew without a new program.</summary>
public sealed class RestartTests
{
    [Fact]
    public void ACacheClearDeletesWhatWasDownloadedAndNothingElse()
    {
        var device = GameHost.NewDevice();
        GameHost.AtHome(device).Dispose();
        using (var game = new GameHost(device))
        {
            game.UntilTitle().Tap("CacheButton").Answer(right: false).UntilTitle().Tap("CacheButton").Answer().UntilScene("Restart").UntilTitle();
            Assert.False(Directory.Exists(Path.Combine(device, Qvam.Loader.FOLDER)));
            game.Tap("Tap");
            Assert.Contains("MB", game.Message);
            game.Answer().UntilScene("Home");
            Assert.Equal("はなこ", UserData.Player.UserName);
        }
    }
}

using Engine;

namespace Game.Tests.Play;

public sealed class RestTests
{
    /// <summary>
    /// Screens on which nothing happens make no work for the memory manager, neither by their steps nor by their
    /// pictures.
    /// </summary>
    [Fact]
    public void RestingScreensAllocateNothing()
    {
        using var game = new GameHost();
        Rest(game.UntilTitle());
        game.SignUp().Answer().PassCalendars().ClosePage();
        Rest(game);
        game.Tap("InfomationButton").Until(() => GameDialog.Active);
        Rest(game);
        game.Tap("CloseButton").UntilClosed();
        game.Tap("SubMenuButton").Until(() => GameDialog.Active);
        Rest(game);
        game.Tap("InquiryButton");
        _ = game.Message;
        Rest(game);
        game.Answer(right: false).Tap("SystemButton").Until(() => !GameDialog.Active);
        game.Step(60);
        Rest(game);
    }

    [Fact]
    public void CountdownsRunAndAllocateNothing()
    {
        using var game = GameHost.AtHome(with: account => account.Stamina(0).AllMaterials(99).Credit(99_999));
        RestWhileRunning("StaminaTimeNum");
        game.ToShop().OpenStall(3);
        RestWhileRunning("TimeText");
        game.ReachHome().ToBrewery().PickMaterials().Brew(1);
        RestWhileRunning("RemainingTimeNumber");

        void RestWhileRunning(string layer)
        {
            var before = Texts(layer);
            Rest(game);
            Assert.NotEqual(before, Texts(layer));
        }

        static string[] Texts(string layer) => [.. Shown.All(layer).Select(one => one.String)];
    }

    /// <summary>Waits for two seconds without an allocation: before them something may load, and now and then a character speaks.</summary>
    internal static void Rest(GameHost game)
    {
        // Pixels would take most of the time.
        game.Platform.Resize(96, 54);
        game.Platform.DrawsAll = true;
        Assert.Contains(Enumerable.Range(0, 50), _ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 60; i++) App.Step();
            return GC.GetAllocatedBytesForCurrentThread() == before;
        });
        game.Platform.DrawsAll = false;
        game.Platform.Resize(1920, 1080);
    }
}

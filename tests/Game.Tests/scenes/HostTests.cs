using Engine;
using TestHost;

namespace Game.Tests.Play;

/// <summary>What all screen tests rely on.</summary>
public sealed class HostTests
{
    [Fact]
    public void TheHoldingsCheckNoticesOneCoin()
    {
        using var game = GameHost.AtHome(with: account =>
            account.Credit(77).AllCharas().AllFoods().AllItems(2).Stamina(3).OpenBuilding());
        Assert.Equal(77, UserData.Player.Credit);
        game.CheckHoldings();
        // The game goes on in the new session.
        game.Beside(account => account.Credit(78));
        Assert.Contains(
            "credit: the game has 77, a fresh login 78", Assert.ThrowsAny<Exception>(game.CheckHoldings).Message);
        game.LogInAgain().CheckHoldings();
        UserData.Item.GetIndex(0).Quantity--;
        Assert.Contains("item", Assert.ThrowsAny<Exception>(game.CheckHoldings).Message);
    }

    [Fact]
    public void EveryGameBeginsAlike()
    {
        var first = Begin();
        Assert.Equal((GameHost.FirstDay.Date, false, 0), (first.Day, first.Failed, first.Notices));
        Assert.Equal(first, Begin());

        static (DateTime Day, int Values, string Greeting, bool Failed, int Notices) Begin()
        {
            using var game = GameHost.AtHome();
            var notices = 0;
            Notifications.Due += (_, _) => notices++;
            var greeting = Shown.Text("CharaTalk");
            var failed = Qvam.Loader.Fault != null;
            game.Sleep(TimeSpan.FromSeconds(30));

            // What one game leaves in the screens, in the layers below them and in the engine.
            Home.StartSubScene = Home.SubScene.Config;
            game.ExpectError("full");
            Qvam.Loader.SetError("full", new IOException());
            Notifications.Send("", "", seconds: 20);
            return (GameUtil.NowTime.Date, UserData.FavoriteChara!.IdvSum, greeting, failed, notices);
        }
    }

    [Fact]
    public void MistakesFailAtOnce()
    {
        using var game = GameHost.AtHome();
        var frame = App.Frame;
        Assert.Contains("No layout", Assert.ThrowsAny<Exception>(() => game.Tap("FeildButton")).Message);
        Log.Error("nobody expects this");
        Assert.Contains("nobody expects this", Assert.ThrowsAny<Exception>(() => game.Step()).Message);
        Assert.InRange(App.Frame - frame, 0, 2);
    }

    [Fact]
    public void AnEntryIsDraggedIntoView()
    {
        using var game = GameHost.AtHome();
        HomeVisit.Scene.ChangeSubSceneHome(Home.SubScene.Library, MainMenu.eButtonType.None);
        game.UntilOn(Home.SubScene.Library).Until(() => UIHomeLibrary.SendingFlag);
        var list = EngineHost.Components.OfType<LibraryCharaList>().Single();
        var layer = list.LineList[0].ItemList[0].AeElement.Ae.GetLayerName(0);
        var first = Shown.Middle(game.Entry(0, layer!));
        Assert.InRange(Shown.Middle(game.Entry(list.CurrentItemNum - 1, layer!)).Y, -540, first.Y - 1);
        Assert.Equal(first.X, Shown.Middle(game.Entry(0, layer!)).X);
    }
}

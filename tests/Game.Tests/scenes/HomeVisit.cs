using System.Runtime.CompilerServices;
using TestHost;

namespace Game.Tests.Play;

/// <summary>A player who comes home again and again on the same device: account, options and downloads stay from test to test.</summary>
static class HomeVisit
{
    static string device;

    public static Home Scene => Qv.SceneManager.BaseScene as Home;

    /// <summary>At home, with the news closed.</summary>
    public static GameHost Begin([CallerMemberName] string test = "")
    {
        GameHost game;
        if (device == null)
        {
            device = GameHost.NewDevice();
            game = GameHost.AtHome(device, test);
        }
        else game = new GameHost(device, test).UntilTitle().Tap("Tap").UntilScene("Home");
        return game.UntilOn(Home.SubScene.Home).ClosePage();
    }

    /// <summary>The screen has come, and the scene takes taps.</summary>
    public static GameHost UntilOn(this GameHost game, Home.SubScene screen) =>
        game.Until(() => Scene?.Current == screen && !Loader.System.Loading && !Network.System.Active && !LoaderScreen.IsBusy, $"home shows {screen}");

    public static GameHost Wait(this GameHost game, float seconds)
    {
        game.Step((int)MathF.Ceiling(seconds * 30));
        return game;
    }

    /// <summary>Closes the web page that shows, if there is one.</summary>
    public static GameHost ClosePage(this GameHost game)
    {
        if (!GameDialog.Active) return game;
        game.Until(() => DialogWebView.Instance.IsMain).Tap("CloseButton");
        return game.UntilClosed();
    }

    public static GameHost UntilClosed(this GameHost game) => game.Until(() => !GameDialog.Active && !Popup.System.Active, "all dialogs have closed");

    /// <summary>The text that a layer shows, or null while it is hidden.</summary>
    public static string Text(string layer) => Shown.Find(layer)?.String;
}

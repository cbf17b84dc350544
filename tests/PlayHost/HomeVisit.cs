namespace PlayHost;

/// <summary>Waits and small steps that tests take in the home scene.</summary>
public static class HomeVisit
{
    public static Home Scene => Qv.SceneManager.BaseScene as Home;

    /// <summary>Until the screen has come and the scene takes taps.</summary>
    public static GameHost UntilOn(this GameHost game, Home.SubScene screen) =>
        game.Until(() => Scene?.Current == screen && GameHost.IsIdle, $"home shows {screen}");

    /// <summary>Closes the web page that shows, if there is one.</summary>
    public static GameHost ClosePage(this GameHost game)
    {
        if (!GameDialog.Active) return game;
        game.Until(() => DialogWebView.Instance.IsMain).Tap("CloseButton");
        return game.UntilClosed();
    }

    public static GameHost UntilClosed(this GameHost game) =>
        game.Until(() => !GameDialog.Active && !Popup.System.Active, "all dialogs have closed");

    /// <summary>The text of a layer that takes touches, or null.</summary>
    public static string Text(string layer) => Shown.Find(layer)?.String;
}

namespace PlayHost;

/// <summary>Waits and small steps that tests take in the home scene.</summary>
public static class HomeVisit
{
    public static Home Scene => (Qv.SceneManager.BaseScene as Home)!;

    /// <summary>Until the screen has come and the scene takes taps.</summary>
    public static GameHost UntilOn(this GameHost game, Home.SubScene screen) =>
        game.Until(() => Scene?.Current == screen && GameHost.IsIdle, $"home shows {screen}");

    /// <summary>
    /// Taps through the calendars and gifts of a day's first login, if they show, until home has come.
    /// </summary>
    public static GameHost PassCalendars(this GameHost game)
    {
        while (true)
        {
            game.Until(() => Scene?.Current == Home.SubScene.Home || Shown.Find("PreButton") != null,
                "home or a calendar");
            if (Scene.Current == Home.SubScene.Home) return game.UntilOn(Home.SubScene.Home);
            game.Until(() => LoginBonus.GetDialog.Instance.IsMain)
                .Tap("PreButton")
                .Until(() => LoginBonus.GetDialog.Instance.IsEnd);
            game.Tap("PreButton").UntilClosed();
        }
    }

    /// <summary>
    /// The game has been left open at home; the player goes out and comes home again. Leads over title and calendars
    /// when a new day has begun.
    /// </summary>
    public static GameHost GoOn(this GameHost game)
    {
        game.ToBrewery().Tap("ReturnButton").Until(() => Scene?.Current > Home.SubScene.None || Popup.System.Active,
            "home or the news of a new day");
        if (Popup.System.Active) game.BeginDay();
        return game.PassCalendars().ReachHome();
    }

    /// <summary>Answers the window that tells of a new day, and taps the title.</summary>
    public static GameHost BeginDay(this GameHost game)
    {
        if (game.Message != UserText.WEB_DATE_CHANGE_ERROR_TEXT) throw game.Failure("No new day has begun.");
        return game.Answer().UntilScene("Terms").UntilTitle().Tap("Tap");
    }

    /// <summary>From any screen of the scene to home itself, through the story and the news that wait there.</summary>
    public static GameHost ReachHome(this GameHost game)
    {
        game.Until(() => Scene?.Current > Home.SubScene.None && GameHost.IsIdle, "a screen of home has come");
        if (Scene.Current != Home.SubScene.Home) game.Tap("HomeButton").UntilOn(Home.SubScene.Home);
        return game.Read().UntilIdle().ClosePage();
    }

    /// <summary>Until the performance that shows this layer has come and gone.</summary>
    public static GameHost Watch(this GameHost game, string layer) =>
        game.UntilShown(layer).Until(() => Shown.All(layer).Length == 0, $"{layer} has gone").Settle();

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
    public static string? Text(string layer) => Shown.Find(layer)?.String;
}

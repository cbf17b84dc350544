using Layers = AeId.Information;

/// <summary>A page of the web-page server in a frame of the game.</summary>
public sealed class DialogWebView : DialogBase<DialogWebView>
{
    enum State
    {
        None,
        Init,
        Main,
    }

    State state_;
    WebViewPlayer web_view_player_;
    string title_;

    public bool TapClose => Ready && ae_[Layers.CloseButton].Tap;

    /// <summary>Opens a page by its path on the server.</summary>
    public static void OpenWebView(string url, string title, Action? OnEnd)
    {
        Instance.OpenUrl(url);
        Instance.title_ = title;
        StaticOpen(OnEnd);
    }

    public void OpenUrl(string url) => web_view_player_.Play(AddressOf(url) ?? "");

    /// <summary>
    /// The page learns who the player is. That is told to the web-page server alone: a path that leads elsewhere gives
    /// null.
    /// </summary>
    internal static string? AddressOf(string url)
    {
        var user = Uri.EscapeDataString(Network.System.UserId ?? "");
        var session = Uri.EscapeDataString(Network.System.SessionId ?? "");
        var address = $"{ServerSetting.WebUrl}{url}?user={user}&session={session}";
        return IsOwn(address) ? address : null;
    }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.Information, Id.Atlas.Information);
    }

    public override void DispIn()
    {
        base.DispIn();
        ae_[Layers.InformationTitle].String = title_;
        ae_[Layers.LostText].String = UserText.Get(Id.USER_TEXT.WEB_NORMAL_ERROR_TEXT);
        ShowLost(false);
        state_ = State.Init;
        QvUtil.UiCamera.Depth = (float)Qv.LayerDepth.TOP;
    }

    public override void Disp()
    {
        Qv.Graphic.SetLayer(Qv.Layer.TOP);
        base.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public override void UpdateUI()
    {
        ShowLost(web_view_player_.HasFailed);
        switch (state_)
        {
            case State.Init:
                var page = ae_[Layers.InformationPos];
                web_view_player_.SetRect(page.X + page.W / 2, page.Y + page.H / 2, page.W, page.H);
                state_ = State.Main;
                break;
            case State.Main when Cancelled(TapClose):
                state_ = State.None;
                web_view_player_.Stop();
                Close();
                break;
        }
    }

    /// <summary>Something to see in place of a page that did not come.</summary>
    void ShowLost(bool lost) => ae_[Layers.LostLetter].Visible = ae_[Layers.LostText].Visible = lost;

    protected override void OnCreate() => web_view_player_ = WebViewPlayer.Create(Qv.Define.DISP_W, Qv.Define.DISP_H);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        web_view_player_.Delete();
    }

    static bool IsOwn(string address) =>
        Uri.TryCreate(ServerSetting.WebUrl, UriKind.Absolute, out var server)
        && Uri.TryCreate(address, UriKind.Absolute, out var page)
            && Uri.Compare(page, server, UriComponents.SchemeAndServer | UriComponents.UserInfo, UriFormat.Unescaped,
                StringComparison.OrdinalIgnoreCase) == 0;
}

using Engine;

/// <summary>
/// Fits the web view to a rectangle of the virtual screen, whatever the window's shape, and shows it only while a page
/// is there.
/// </summary>
public sealed class WebViewPlayer
{
    readonly SceneObject go_;
    readonly WebView web_view_;
    readonly float vw_, vh_;

    /// <summary>The virtual screen within the window, in pixels.</summary>
    Qv.Rect rect_;

    /// <summary>What was asked for last, in virtual units.</summary>
    Qv.Rect? place_;

    WebViewPlayer(float w, float h)
    {
        (vw_, vh_) = (w, h);
        go_ = new("WebViewPlayer");
        go_.KeepOverScenes();
        web_view_ = go_.Add<WebView>();
        web_view_.Failed += static why => Log.Error($"a web page: {why}");
        web_view_.Loaded += () =>
        {
            Loading = false;
            ShowWhenReady();
        };
        Measure();
        Window.Resized += Refit;
    }

    /// <summary>A page was asked for and not stopped yet.</summary>
    public bool Playing { get; private set; }

    public bool Loading { get; private set; }

    /// <summary>A page is seen.</summary>
    public bool Visible => web_view_.Visible;

    /// <summary>Nothing is seen, because the page did not come.</summary>
    public bool HasFailed => Visible && web_view_.HasFailed;

    public static WebViewPlayer Create(float w, float h) => new(w, h);

    public void Play(string url)
    {
        Playing = true;
        Loading = true;
        web_view_.Visible = false;
        web_view_.LoadUrl(url);
    }

    public void Stop()
    {
        if (!Playing) return;
        Playing = false;
        place_ = null;
        web_view_.Visible = false;
    }

    /// <summary>By its middle and size.</summary>
    public void SetRect(float x, float y, float w, float h)
    {
        place_ = new(x, y, w, h);
        float kx = rect_.W / vw_, ky = rect_.H / vh_;
        float cx = rect_.X + (rect_.W - kx * w) / 2, cy = rect_.Y + (rect_.H - ky * h) / 2;
        web_view_.SetMargins((int)(cx + kx * x), (int)(cy - ky * y), (int)(cx - kx * x), (int)(cy + ky * y));
        ShowWhenReady();
    }

    public void Delete()
    {
        Window.Resized -= Refit;
        Qv.EngineEx.Delete(go_);
    }

    /// <summary>Not before it knows its place.</summary>
    void ShowWhenReady() => web_view_.Visible = Playing && !Loading && place_ != null;

    void Measure()
    {
        float v = vw_ / vh_, a = (float)Window.Width / Window.Height;
        rect_ = v < a
            ? new((1 - v / a) / 2 * Window.Width, 0, v / a * Window.Width, Window.Height)
            : new(0, (1 - a / v) / 2 * Window.Height, Window.Width, a / v * Window.Height);
    }

    void Refit()
    {
        Measure();
        if (place_ is { } known) SetRect(known.X, known.Y, known.W, known.H);
    }
}

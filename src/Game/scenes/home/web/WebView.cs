using System.Text;
using Engine;
using QvUtil;

/// <summary>
/// Shows simple pages over the game. Links to the page's own server open here, all others in the system's browser.
/// </summary>
public sealed class WebView : Component
{
    /// <summary>Seconds for a page and for each of its pictures.</summary>
    const float Patience = 15;

    /// <summary>Seconds in which a page comes or goes.</summary>
    const float FadeTime = .15f;

    /// <summary>Above every list of a scene.</summary>
    const int Order = 90;

    /// <summary>Of the view from the window's edges, in pixels.</summary>
    (int Left, int Top, int Right, int Bottom) margins_;

    readonly Dictionary<string, HttpGet> loads_ = [];
    readonly Qv.Mask mask_ = new();
    readonly List<Button> buttons_ = [];
    Dictionary<string, Texture> pictures_ = [];
    ScrollArea area_;
    Qv.Task task_;
    Uri? address_;
    HttpGet? load_;
    WebPage? page_;
    WebPageLayout? layout_;
    float alpha_;

    /// <summary>The page and its pictures are there, or something else that tells what went wrong.</summary>
    public event Action Loaded;

    /// <summary>Hears why a page did not come, without its address.</summary>
    public event Action<string> Failed;

    /// <summary>The view is empty because the last page did not come.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>What the player sees, for tests; null while nothing is there.</summary>
    internal WebPageLayout? Page => Visible ? layout_ : null;

    /// <summary>A hidden view takes no touches.</summary>
    public bool Visible { get => area_.Object.Active; set => area_.Object.Active = value; }

    public void LoadUrl(string url)
    {
        Cancel();
        HasFailed = false;
        address_ = Uri.TryCreate(url, UriKind.Absolute, out var known) ? known : null;
        load_ = address_ == null ? null : new(address_.AbsoluteUri, Patience);
        if (load_ == null) Fail("this is no address");
    }

    public void SetMargins(int left, int top, int right, int bottom)
    {
        margins_ = (left, top, right, bottom);
        // A page whose pictures are still on their way is laid out when they have come.
        if (layout_ != null) Set();
    }

    protected override void OnCreate()
    {
        var canvas = new SceneObject("WebView", Object);
        canvas.Add<Canvas>().Order = Order;
        area_ = ScrollFrame.Build(new("Page", canvas));
        area_.Object.Active = false;
        task_ = new(Update, Qv.Priority.USER_SCREEN_UPDATE);
    }

    protected override void OnDestroy()
    {
        Cancel();
        task_.Clear();
    }

    /// <summary>Place of the view in virtual units.</summary>
    Qv.Rect Place
    {
        get
        {
            float left = margins_.Left, bottom = margins_.Bottom, right = Window.Width - margins_.Right,
                top = Window.Height - margins_.Top;
            Qv.Graphic.ChangePositionOrginalToVirtual(ref left, ref bottom);
            Qv.Graphic.ChangePositionOrginalToVirtual(ref right, ref top);
            return new(left, bottom, Math.Max(right - left, 1), Math.Max(top - bottom, 1));
        }
    }

    void Cancel()
    {
        load_?.Dispose();
        foreach (var one in loads_.Values) one.Dispose();
        loads_.Clear();
        load_ = null;
        // Without its pictures it must not show in place of the next one.
        if (layout_ == null) page_ = null;
    }

    void Update()
    {
        if (load_ is { Done: true }) Take();
        if (page_ != null && layout_ == null && loads_.Values.All(static one => one.Done)) Finish();
        if (layout_ == null) alpha_ = 0;
        else alpha_ = Math.Clamp(alpha_ + (Visible ? 1 : -1) * Time.UnscaledDelta / FadeTime, 0, 1);
        if (alpha_ == 0) return;
        // A message stands above the page.
        area_.Interactable = !Popup.System.Active;
        foreach (var button in buttons_) button.Interactable = area_.Interactable;
        Disp();
    }

    void Take()
    {
        var error = load_!.Error;
        var body = load_.Body;
        load_ = null;
        if (error != null)
        {
            Fail(error);
            return;
        }
        Read(Encoding.UTF8.GetString(body!));
        foreach (var link in page_!.Pictures)
            if (Resolve(link) is { } picture) loads_.Add(link, new(picture.AbsoluteUri, Patience));
    }

    void Fail(string why)
    {
        Failed?.Invoke(why);
        HasFailed = true;
        Read("");
    }

    void Read(string html)
    {
        page_ = new(html);
        layout_ = null;
    }

    void Finish()
    {
        pictures_ = loads_.Select(one => (one.Key, Texture: Texture.FromPng(one.Value.Body)))
            .Where(one => one.Texture != null)
            .ToDictionary(one => one.Key, one => one.Texture!);
        Set();
        area_.Normalized = new(0, 1);
        Loaded?.Invoke();
    }

    /// <summary>Null unless it leads to a web server.</summary>
    Uri? Resolve(string link) =>
        address_ != null && Uri.TryCreate(address_, link, out var found) && found.Scheme is "http" or "https"
            ? found
            : null;

    /// <summary>Lays the page out for the view's present width.</summary>
    void Set()
    {
        var place = Place;
        layout_ = new(page_!, pictures_, place.W);
        area_.Object.LocalPosition = new(place.X + place.W / 2, place.Y + place.H / 2, 0);
        area_.Object.Size = new(place.W, place.H);
        area_.Content!.Size = new(place.W, layout_.Height);
        area_.Content.LocalPosition = new(0, (place.H - layout_.Height) / 2, 0);
        ScrollFrame.PlaceBar(area_);
        foreach (var button in buttons_) button.Object.Destroy();
        buttons_.Clear();
        foreach (var words in layout_.Texts)
            if (words.Address != null) buttons_.Add(MakeButton(words));
    }

    Button MakeButton(WebPageLayout.Words words)
    {
        var button = new SceneObject("Link", area_.Content).Add<Button>();
        button.Object.LocalPosition = new(
            words.X + (words.W - area_.Content!.Size.X) / 2, layout_!.Height / 2 - words.Y - words.H / 2, 0);
        button.Object.Size = new(words.W, words.H);
        button.Clicked += () => Follow(Resolve(words.Address!));
        return button;
    }

    void Follow(Uri? link)
    {
        if (link == null) return;
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        if (IsSameServer(link, address_!)) LoadUrl(link.AbsoluteUri);
        else Device.OpenPage(link.AbsoluteUri);
    }

    static bool IsSameServer(Uri a, Uri b) =>
        Uri.Compare(a, b, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) == 0;

    void Disp()
    {
        var place = Place;
        var clear = Qv.ColorEx.Alpha(alpha_);
        var left = area_.Content!.Position.X - area_.Content!.Size.X / 2;
        var top = area_.Content.Position.Y + area_.Content.Size.Y / 2;
        Qv.Graphic.SetLayer(Qv.Layer.TOP);
        mask_.Start();
        mask_.Clear();
        mask_.Disp(Texture.White, new Qv.Position4(place.X, place.Y, place.W, place.H), false);
        foreach (var mark in layout_!.Marks)
            if (Seen(mark.Y, mark.H))
                Qv.Sprite.Disp(
                    Texture.White,
                    new Qv.Rect(left + mark.X, top - mark.Y - mark.H, mark.W, mark.H),
                    mark.Color * clear,
                    Qv.Attribute.NORMAL);
        foreach (var picture in layout_.Pictures)
            if (Seen(picture.Y, picture.H))
                Qv.Sprite.Disp(
                    picture.Texture,
                    new Qv.Rect(left + picture.X, top - picture.Y - picture.H, picture.W, picture.H),
                    clear,
                    Qv.Attribute.NORMAL);
        foreach (var words in layout_.Texts)
            if (Seen(words.Y, words.H))
                Qv.Text.Disp(
                    words.Text, left + words.X, top - words.Y - words.H / 2, words.Color * clear, words.Environment);
        mask_.End();
        ScrollFrame.DispBar(area_.Bar, alpha_);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);

        bool Seen(float y, float height) => top - y > place.Y && top - y - height < place.Y + place.H;
    }
}

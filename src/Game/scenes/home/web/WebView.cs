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

    /// <summary>Seconds in which a page becomes clear.</summary>
    const float FadeTime = .15f;

    /// <summary>Above every list of a scene.</summary>
    const int Order = 90;

    /// <summary>Of the view from the window's edges, in pixels.</summary>
    (int Left, int Top, int Right, int Bottom) margins;

    readonly Dictionary<string, HttpGet> loads = [];
    readonly Qv.Mask mask = new();
    readonly List<Button> buttons = [];
    Dictionary<string, Texture> pictures = [];
    ScrollArea area;
    Qv.Task task;
    Uri? address;
    HttpGet? load;
    WebPage? page;
    WebPageLayout? layout;
    float alpha;

    /// <summary>The page and its pictures are there, or something else that tells what went wrong.</summary>
    public event Action Loaded;

    /// <summary>Hears why a page did not come, without its address.</summary>
    public event Action<string> Failed;

    /// <summary>The view is empty because the last page did not come.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>What the player sees, for tests; null while nothing is there.</summary>
    internal WebPageLayout? Page => Visible ? layout : null;

    /// <summary>A hidden view takes no touches.</summary>
    public bool Visible { get => area.Object.Active; set => area.Object.Active = value; }

    public void LoadUrl(string url)
    {
        Cancel();
        HasFailed = false;
        address = Uri.TryCreate(url, UriKind.Absolute, out var known) ? known : null;
        load = address == null ? null : new(address.AbsoluteUri, Patience);
        if (load == null) Fail("this is no address");
    }

    public void SetMargins(int left, int top, int right, int bottom)
    {
        margins = (left, top, right, bottom);
        // A page whose pictures are still on their way is laid out when they have come.
        if (layout != null) Set();
    }

    protected override void OnCreate()
    {
        var canvas = new SceneObject("WebView", Object);
        canvas.Add<Canvas>().Order = Order;
        area = ScrollFrame.Build(new("Page", canvas));
        area.Object.Active = false;
        task = new(Update, Qv.Priority.USER_SCREEN_UPDATE);
    }

    protected override void OnDestroy()
    {
        Cancel();
        task.Clear();
    }

    /// <summary>Place of the view in virtual units.</summary>
    Qv.Rect Place
    {
        get
        {
            float left = margins.Left, bottom = margins.Bottom, right = Window.Width - margins.Right,
                top = Window.Height - margins.Top;
            Qv.Graphic.ChangePositionOrginalToVirtual(ref left, ref bottom);
            Qv.Graphic.ChangePositionOrginalToVirtual(ref right, ref top);
            return new(left, bottom, Math.Max(right - left, 1), Math.Max(top - bottom, 1));
        }
    }

    void Cancel()
    {
        load?.Dispose();
        foreach (var one in loads.Values) one.Dispose();
        loads.Clear();
        load = null;
        // Without its pictures it must not show in place of the next one.
        if (layout == null) page = null;
    }

    void Update()
    {
        if (load is { Done: true }) Take();
        if (page != null && layout == null && loads.Values.All(static one => one.Done)) Finish();
        if (!Visible || layout == null)
        {
            alpha = 0;
            return;
        }
        alpha = Math.Min(alpha + Time.UnscaledDelta / FadeTime, 1);
        // A message stands above the page.
        area.Interactable = !Popup.System.Active;
        foreach (var button in buttons) button.Interactable = area.Interactable;
        Disp();
    }

    void Take()
    {
        var error = load!.Error;
        var body = load.Body;
        load = null;
        if (error != null)
        {
            Fail(error);
            return;
        }
        Read(Encoding.UTF8.GetString(body!));
        foreach (var link in page!.Pictures)
            if (Resolve(link) is { } picture) loads.Add(link, new(picture.AbsoluteUri, Patience));
    }

    void Fail(string why)
    {
        Failed?.Invoke(why);
        HasFailed = true;
        Read("");
    }

    void Read(string html)
    {
        page = new(html);
        layout = null;
    }

    void Finish()
    {
        pictures = loads.Select(one => (one.Key, Texture: Texture.FromPng(one.Value.Body)))
            .Where(one => one.Texture != null)
            .ToDictionary(one => one.Key, one => one.Texture!);
        Set();
        area.Normalized = new(0, 1);
        Loaded?.Invoke();
    }

    /// <summary>Null unless it leads to a web server.</summary>
    Uri? Resolve(string link) =>
        address != null && Uri.TryCreate(address, link, out var found) && found.Scheme is "http" or "https"
            ? found
            : null;

    /// <summary>Lays the page out for the view's present width.</summary>
    void Set()
    {
        var place = Place;
        layout = new(page!, pictures, place.W);
        area.Object.LocalPosition = new(place.X + place.W / 2, place.Y + place.H / 2, 0);
        area.Object.Size = new(place.W, place.H);
        area.Content.Size = new(place.W, layout.Height);
        area.Content.LocalPosition = new(0, (place.H - layout.Height) / 2, 0);
        ScrollFrame.PlaceBar(area);
        foreach (var button in buttons) button.Object.Destroy();
        buttons.Clear();
        foreach (var words in layout.Texts)
            if (words.Address != null) buttons.Add(MakeButton(words));
    }

    Button MakeButton(WebPageLayout.Words words)
    {
        var button = new SceneObject("Link", area.Content).Add<Button>();
        button.Object.LocalPosition = new(
            words.X + (words.W - area.Content.Size.X) / 2, layout!.Height / 2 - words.Y - words.H / 2, 0);
        button.Object.Size = new(words.W, words.H);
        button.Clicked += () => Follow(Resolve(words.Address!));
        return button;
    }

    void Follow(Uri? link)
    {
        if (link == null) return;
        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        if (IsSameServer(link, address!)) LoadUrl(link.AbsoluteUri);
        else Device.OpenPage(link.AbsoluteUri);
    }

    static bool IsSameServer(Uri a, Uri b) =>
        Uri.Compare(a, b, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) == 0;

    void Disp()
    {
        var place = Place;
        var clear = Qv.ColorEx.Alpha(alpha);
        var left = area.Content.Position.X - area.Content.Size.X / 2;
        var top = area.Content.Position.Y + area.Content.Size.Y / 2;
        Qv.Graphic.SetLayer(Qv.Layer.TOP);
        mask.Start();
        mask.Clear();
        mask.Disp(Texture.White, new Qv.Position4(place.X, place.Y, place.W, place.H), false);
        foreach (var mark in layout!.Marks)
            if (Seen(mark.Y, mark.H))
                Qv.Sprite.Disp(
                    Texture.White,
                    new Qv.Rect(left + mark.X, top - mark.Y - mark.H, mark.W, mark.H),
                    mark.Color * clear,
                    Qv.Attribute.NORMAL);
        foreach (var picture in layout.Pictures)
            if (Seen(picture.Y, picture.H))
                Qv.Sprite.Disp(
                    picture.Texture,
                    new Qv.Rect(left + picture.X, top - picture.Y - picture.H, picture.W, picture.H),
                    clear,
                    Qv.Attribute.NORMAL);
        foreach (var words in layout.Texts)
            if (Seen(words.Y, words.H))
                Qv.Text.Disp(
                    words.Text, left + words.X, top - words.Y - words.H / 2, words.Color * clear, words.Environment);
        mask.End();
        ScrollFrame.DispBar(area.Bar);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);

        bool Seen(float y, float height) => top - y > place.Y && top - y - height < place.Y + place.H;
    }
}

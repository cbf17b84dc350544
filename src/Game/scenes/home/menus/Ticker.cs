using System.Text;
using Network;
using QvUtil;
using Layers = AeId.Ticker;

/// <summary>
/// News that run from right to left in an endless band. One animation shows the frame, a second one of the same kind
/// carries the text past it.
/// </summary>
public sealed class Ticker() : UIBaseBar(Id.Ae.Ticker, Id.Atlas.Ticker, 0, 60)
{
    /// <summary>Between two messages: 16 wide blanks.</summary>
    const string SPACE = "　　　　　　　　　　　　　　　　";

    /// <summary>Units a second.</summary>
    const float SPEED = 100;

    readonly Qv.Mask mask_ = new();
    Qv.AePlayer ae_text_;

    /// <summary>After so many units the band looks the same again.</summary>
    float scroll_thres_hold_;

    string str_ = "";

    public static Ticker? Instance { get; private set; }

    /// <summary>The ticker, made when there is none; it lives on over scenes.</summary>
    public static Ticker Create()
    {
        if (Instance is { Destroyed: false }) return Instance;
        Instance = Create<Ticker>();
        Instance.Object.KeepOverScenes();
        return Instance;
    }

    public bool Tap => IsTapped(Layers.TickerFrame);

    public override void Load()
    {
        if (Ready) return;
        base.Load();
        ae_text_ = Own(Id.Ae.Ticker);
    }

    public override void Init()
    {
        ae_[Layers.TickerText].Visible = false;
        ae_text_.VisibleReset(false, false);
        ae_text_[Layers.TickerText].Visible = true;
        ae_text_[Layers.TickerText].String = str_;
    }

    public override void DispIn()
    {
        ae_text_[Layers.TickerText].String = str_;
        ae_text_.Play();
        base.DispIn();
    }

    public override void DispOut()
    {
        ae_text_.Stop();
        base.DispOut();
    }

    public override void UpdateUI()
    {
        if (!Ready || !ae_text_.Active) return;
        ae_text_.X -= SPEED * Engine.Time.Delta;
        // Also when a shorter band has taken the place of a longer one.
        if (ae_text_.X < -scroll_thres_hold_) ae_text_.X = scroll_thres_hold_ > 0 ? ae_text_.X % scroll_thres_hold_ : 0;
    }

    public override void Disp()
    {
        if (!Ready) return;
        ae_.Disp();
        if (!ae_.Active) return;
        var frame = ae_[Layers.TickerFrame];
        mask_.Start();
        mask_.Clear();
        mask_.Disp(Engine.Texture.White, frame.Pos, false);
        ae_text_.Y = ae_.Y;
        ae_text_.Disp();
        mask_.End();
    }

    /// <summary>
    /// Joins the messages to a band: all of them once, then again from the first on, until the screen is full at any
    /// time.
    /// </summary>
    public void SetTickerText(Api.CommonTickerResultData[]? res)
    {
        var size = ae_text_[Layers.TickerText].Environment!.FontSize;
        var band = new StringBuilder();
        if (res is { Length: > 0 })
        {
            // The band has one line.
            var texts = Array.ConvertAll(res, static one => one.text.Replace('\n', '　') + SPACE);
            var widths = Array.ConvertAll(texts, text => GetSizeW(text, size));
            scroll_thres_hold_ = widths.Sum();
            band.AppendJoin("", texts);
            var repeated = 0f;
            // A band without a width would never be full.
            for (var i = 0; i == 0 || repeated < Qv.Define.DISP_W && scroll_thres_hold_ > 0; i++)
            {
                band.Append(texts[i % texts.Length]);
                repeated += widths[i % texts.Length];
            }
        }
        ae_text_[Layers.TickerText].String = str_ = band.ToString();
    }

    /// <summary>Width of a text; colour codes have none.</summary>
    public float GetSizeW(string str, int font_size) => GameUtil.GetTextSizeW(str, font_size);
}

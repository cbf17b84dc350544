/// <summary>Sake trivia that run from right to left through a strip, one random text after the other.</summary>
public sealed class UISakeTicker
{
    /// <summary>Between two texts: 16 wide blanks.</summary>
    const string SPACE = "　　　　　　　　　　　　　　　　";

    /// <summary>Units a second.</summary>
    const float SPEED = 100;

    const float Indent = 60;
    const int FontSize = 32;

    readonly Qv.Mask mask_ = new();
    readonly Qv.AeLayer area_;
    readonly string[] str_array_ = [MasterData.SakeKnowledge.GetRandom(), MasterData.SakeKnowledge.GetRandom()];

    /// <summary>The width of the first text with its gap.</summary>
    float scroll_thres_hold_;

    public UISakeTicker(Qv.AeLayer area)
    {
        area_ = area;
        Env.SetEdge(2, Qv.ColorEx.Black);
        SetTickerText(str_array_);
    }

    public Qv.Text.Environment Env { get; } = new(FontSize, 0, -1, 0, true);

    /// <summary>The two texts that are drawn, each with its gap.</summary>
    public string Text { get; private set; }

    /// <summary>Where the first text begins, from the left edge of the strip.</summary>
    public float Offset { get; private set; } = Indent;

    /// <summary>Shows two texts, one behind the other.</summary>
    public void SetTickerText(string[] texts)
    {
        scroll_thres_hold_ = GameUtil.GetTextSizeW(texts[0] + SPACE, FontSize);
        Text = texts[0] + SPACE + texts[1] + SPACE;
    }

    public void UpdateMain()
    {
        Offset -= SPEED * Engine.Time.Delta;
        if (Offset >= -scroll_thres_hold_) return;

        // The second text goes on as the first from exactly where it stands.
        Offset += scroll_thres_hold_;
        str_array_[0] = str_array_[1];
        str_array_[1] = MasterData.SakeKnowledge.GetRandom();
        SetTickerText(str_array_);
    }

    public void Disp()
    {
        mask_.Start();
        mask_.Clear();
        mask_.Disp(Engine.Texture.White, area_.Pos, false);
        Qv.Text.Disp(Text, area_.X + Offset, area_.Y + area_.H / 2, Env);
        mask_.End();
    }
}

using Engine;

/// <summary>
/// Shows the notices that the desktop does not take: a strip that comes down over the game for a moment, one after the
/// other. The buttons in the screen's corners stay free.
/// </summary>
public static class NoticeStrip
{
    const int TextSize = 34;
    const float Width = 1240, Height = 88, Line = 4, Stay = 5, Move = .25f;

    static readonly Qv.ColorEx back_ = new(0x2B2450F0), gold_ = new(0xE8B04AFF);
    static readonly Qv.Text.Environment style_ = new(TextSize, 1, 0, 0, false);
    static readonly Queue<string> notices_ = [];
    static Qv.Task? task_;
    static float age_;

    public static void Init()
    {
        notices_.Clear();
        task_ = null;
        age_ = 0;
        Notifications.Due -= Add;
        Notifications.Due += Add;
    }

    static void Add(string title, string body)
    {
        notices_.Enqueue($"{title}　{body}");
        task_ ??= new(Disp, Qv.Priority.USER_TAP_EFFECT);
    }

    static void Disp()
    {
        var way = Math.Clamp(Math.Min(age_, Stay - age_) / Move, 0, 1);
        var y = Qv.Define.DISP_H / 2 + Height * (.5f - way);
        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        Qv.Fig.Square.Disp(0, y, Width, Height, back_);
        Qv.Fig.Square.Disp(0, y - Height / 2, Width, Line, gold_);
        Qv.Text.Disp(notices_.Peek(), 0, y, style_);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);

        age_ += Time.UnscaledDelta;
        if (age_ < Stay) return;
        age_ = 0;
        notices_.Dequeue();
        if (notices_.Count > 0) return;
        task_!.Clear();
        task_ = null;
    }
}

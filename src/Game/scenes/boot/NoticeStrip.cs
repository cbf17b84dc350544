using Engine;

/// <summary>
/// Shows the notices that the desktop does not take: a strip that comes down over the game for a moment, one after the
/// other.
/// </summary>
public static class NoticeStrip
{
    const int TextSize = 34;
    const float Height = 88, Line = 4, Stay = 5, Move = .25f;

    static readonly Qv.ColorEx back = new(0x2B2450F0), gold = new(0xE8B04AFF);
    static readonly Qv.Text.Environment style = new(TextSize, 1, 0, 0, false);
    static readonly Queue<string> notices = [];
    static Qv.Task? task;
    static float age;

    public static void Init()
    {
        notices.Clear();
        task = null;
        age = 0;
        Notifications.Due -= Add;
        Notifications.Due += Add;
    }

    static void Add(string title, string body)
    {
        notices.Enqueue($"{title}　{body}");
        task ??= new(Disp, Qv.Priority.USER_TAP_EFFECT);
    }

    static void Disp()
    {
        var way = Math.Clamp(Math.Min(age, Stay - age) / Move, 0, 1);
        var y = Qv.Define.DISP_H / 2 + Height * (.5f - way);
        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        Qv.Fig.Square.Disp(0, y, Qv.Define.DISP_W, Height, back);
        Qv.Fig.Square.Disp(0, y - Height / 2, Qv.Define.DISP_W, Line, gold);
        Qv.Text.Disp(notices.Peek(), 0, y, style);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);

        age += Time.UnscaledDelta;
        if (age < Stay) return;
        age = 0;
        notices.Dequeue();
        if (notices.Count > 0) return;
        task!.Clear();
        task = null;
    }
}

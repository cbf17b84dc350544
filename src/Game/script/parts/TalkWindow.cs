using QvUtil;
using Script;
using Layers = AeId.Event;

namespace EventScript;

/// <summary>
/// The text box of a scene: it slides in, names the speaker, types each line and waits for a tap.
/// In the tutorial it is there at once and shows each line whole.
/// </summary>
public static class TalkWindow
{
    public enum Status
    {
        NONE,
        START,
        START_TUTORIAL,

        /// <summary>It has opened and will say so in a moment.</summary>
        WAIT,
        PLAY,
        PLAY_TUTORIAL,
        TAP_WAIT,
        COMPLETE,
        OFF,
    }

    /// <summary>The name that empties the name plate.</summary>
    public const string NoName = "OFF";

    /// <summary>Who speaks in the tutorial; his picture comes with his name, and beams where he exclaims.</summary>
    public const string GuideName = "didi";

    /// <summary>Seconds between two letters, and from opening to being open.</summary>
    const float time_ = .02f, wait_time_ = .05f;

    /// <summary>Letters of "#rrggbb" and of "#r".</summary>
    const int ColorEscape = 7, ResetEscape = 2;

    static Status status_;
    static Qv.Atlas atlas_;
    static Qv.AePlayer ae_;
    static Qv.Task? task_;
    static bool disp_, tutorial_;
    static string text_ = "", name_ = "";

    /// <summary>
    /// Seconds left until the window is open, the next letter shows, or a tutorial line takes its tap.
    /// </summary>
    static float interval_;

    /// <summary>Letters of the line that show.</summary>
    static int count_;

    public static bool Ready => ae_ is { Ready: true };

    /// <summary>The window has opened, or its line has been tapped away.</summary>
    public static bool TextComplete => status_ == Status.COMPLETE;

    /// <summary>It is on the screen and can take a line.</summary>
    public static bool IsOpen => disp_ && status_ != Status.OFF;

    /// <summary>For tests, which read it.</summary>
    internal static Status State => status_;
    internal static Qv.AePlayer? Ae => ae_;

    public static void Start(ScriptWindowType type, bool tutorial)
    {
        tutorial_ = tutorial;
        if (type == ScriptWindowType.TALK_OFF) status_ = disp_ ? Status.OFF : Status.NONE;
        else if (type == ScriptWindowType.TALK_ON && disp_) Wait();
        else if (type == ScriptWindowType.TALK_ON) status_ = tutorial ? Status.START_TUTORIAL : Status.START;

        atlas_ = Player.Resources.LoadAtlas(Id.Atlas.Event);
        ae_ ??= Player.Resources.Load(Id.Ae.Event, Id.Atlas.Event);
        task_ ??= new(Update, Qv.Priority.USER_SCRIPT_EVENT_DISP_WINDOW);
    }

    public static void End() => Delete();

    /// <summary>Takes the window away at once.</summary>
    public static void Delete()
    {
        status_ = Status.NONE;
        disp_ = false;
        tutorial_ = false;
        text_ = "";
        name_ = "";
        task_?.Clear();
        task_ = null;
        ae_?.Stop();
        ae_ = null!;
        atlas_ = null!;
    }

    public static void SetName(string name) => name_ = name == NoName ? "" : name;

    /// <summary>
    /// Begins a line. After so many seconds its first letter shows, or a tutorial line takes its tap.
    /// </summary>
    public static void SetText(string text, float interval)
    {
        text_ = ShowCutEscape(text);
        interval_ = interval;
        status_ = tutorial_ ? Status.PLAY_TUTORIAL : Status.PLAY;
        Reveal(tutorial_ ? text.Length : 0);
    }

    static void Update()
    {
        if (!Ready) return;
        interval_ -= Engine.Time.UnscaledDelta;
        switch (status_)
        {
            case Status.START or Status.START_TUTORIAL:
                Open();
                break;
            case Status.WAIT when interval_ <= 0:
                status_ = Status.COMPLETE;
                break;
            case Status.PLAY:
                Type();
                break;
            case Status.PLAY_TUTORIAL when interval_ <= 0:
                status_ = Status.TAP_WAIT;
                break;
            case Status.TAP_WAIT when Tapped():
                status_ = Status.COMPLETE;
                break;
            case Status.OFF:
                Close();
                break;
        }

        ae_[Layers.CharaName].String = name_;
        ae_[Layers.TalkFrame].Texture = atlas_[name_ == "" ? "TalkNameless" : "TalkNamed"];
        ae_[Layers.TextNextButton].Visible = status_ == Status.TAP_WAIT;
        ae_[Layers.Guide].Visible = name_ == GuideName;
        ae_[Layers.Guide].Texture = atlas_[text_.Contains('！') ? "GuideGlad" : "Guide"];
        Stage.Draw(ae_, Qv.Layer.MAIN3);
    }

    static void Open()
    {
        if (status_ == Status.START) ae_.Play(Layers.In, Layers.Loop);
        else ae_.Play(Layers.Loop);
        ae_.LoopCount = 0;
        ae_.UnscaleTime = true;

        // The line hangs from its top, or it would move up when the typing reaches its second row.
        ae_[Layers.CharaTalk].PreDisp = static (Qv.AePlayer _, ref Qv.AePlayer.FrameData key) => key.YY = 1;
        disp_ = true;
        Reveal(0);
        Wait();
    }

    static void Wait()
    {
        interval_ = wait_time_;
        status_ = Status.WAIT;
    }

    static void Close()
    {
        disp_ = false;
        ae_.PlayOut();
        status_ = Status.NONE;
    }

    static void Type()
    {
        if (Tapped()) Reveal(text_.Length);
        else if (interval_ <= 0)
        {
            interval_ = time_;
            Reveal(count_ + NextStep());
        }
        if (count_ == text_.Length) status_ = Status.TAP_WAIT;
    }

    /// <summary>An escape that is cut short would swallow its letters. A full-width "#" makes it plain text.</summary>
    static string ShowCutEscape(string text)
    {
        var at = text.LastIndexOf('#');
        if (at < 0 || text.Length - at >= ColorEscape || text.AsSpan(at).StartsWith("#r")) return text;
        return $"{text[..at]}＃{text[(at + 1)..]}";
    }

    /// <summary>How many letters show next: an escape never shows half typed.</summary>
    static int NextStep() => text_.AsSpan(count_) switch
    {
        ['#', 'r', ..] => ResetEscape,
        ['#', ..] => ColorEscape,
        _ => 1,
    };

    static void Reveal(int count)
    {
        count_ = Math.Min(count, text_.Length);
        ae_[Layers.CharaTalk].String = text_[..count_];
    }

    static bool Tapped()
    {
        using var listening = Player.Listen();
        return Qv.Touch.CheckTap(Qv.Define.EVENT_RECT, 0);
    }
}

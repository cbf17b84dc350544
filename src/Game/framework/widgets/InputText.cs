using Engine;

namespace QvUtil;

/// <summary>
/// Asks for a line of text in a window of its own. An older kin of <see cref="AeInputField"/>, with the same rules.
/// </summary>
public class InputText : Component
{
    /// <summary>Size and colours of the window.</summary>
    public sealed record GUISkin(float W, float H, uint Ground, uint Field, uint Button, uint Ink)
    {
        public static readonly GUISkin Default = new(960, 400, 0xFFF8ECFF, 0xFFFFFFFF, 0xECD3AEFF, 0x4A2B3AFF);
    }

    const string Title = "文字列を入力してください", Back = "戻る", Enter = "決定";
    const float Rim = 40, LineHeight = 80;

    public static InputText Instance { get; private set; }

    public string? DefaultText = "";
    public int MaxLength = 16;
    public GUISkin Skin = GUISkin.Default;

    public string Text { get; private set; } = "";
    public bool IsCancel { get; private set; }
    public bool IsError { get; private set; }
    public bool IsOpen { get; private set; }

    // '#' is a character here.
    readonly Qv.Text.Environment style_ = new(45, 1, 0, 0, false);

    AeInputField.TextType m_TextType;
    TextField field_;
    Qv.Task? m_Task;

    public bool IsEmpty => string.IsNullOrEmpty(Text);

    /// <summary>Asked each frame: true once a text has been entered that is accepted.</summary>
    public bool IsDone
    {
        get
        {
            if (IsOpen || IsCancel || IsError) return false;
            IsError = !AeInputField.SurrogateCheck(Text) || !AeInputField.TextTypeCheck(Text, m_TextType);
            Text = IsError ? "" : AeInputField.ReplaceSymbol(Text);
            if (Text.Length > MaxLength) Text = Text[..MaxLength];
            return !IsError;
        }
    }

    protected override void OnCreate()
    {
        Instance = this;
        field_ = new SceneObject("Field", Object).Add<TextField>();
        field_.Changed += text => Text = text;
    }

    public void Open(string? default_text, int max_length, Keyboard type = Keyboard.Default,
        AeInputField.TextType texttype = AeInputField.TextType.None,
        bool autocorrection = true, bool multiline = false, bool secure = false, bool alert = false,
        string placeholder = "")
    {
        DefaultText = default_text;
        MaxLength = max_length;
        m_TextType = texttype;
        IsCancel = false;
        IsError = false;
        IsOpen = true;
        field_.MultiLine = multiline;
        field_.Secret = secure;
        field_.Text = Text = default_text ?? "";
        field_.Object.Size = new(Skin.W - 2 * Rim, LineHeight);
        field_.Activate();
        m_Task ??= new(Update, Qv.Priority.USER_SCRIPT_EVENT_DISP2);
    }

    public void Clear() => Text = field_.Text = "";

    public void Delete()
    {
        IsOpen = false;
        field_.Deactivate();
        m_Task?.Clear();
        m_Task = null;
    }

    protected override void OnDestroy() => Delete();

    void Update()
    {
        float side = Skin.W / 4, below = -Skin.H / 2 + Rim + LineHeight / 2;
        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        Box(0, 0, Skin.W, Skin.H, Skin.Ground, "");
        Box(0, Skin.H / 2 - Rim - LineHeight / 2, Skin.W, LineHeight, Skin.Ground, Title);
        Box(0, 0, Skin.W - 2 * Rim, LineHeight, Skin.Field, field_.Shown);
        var back = Box(-side, below, side, LineHeight, Skin.Button, Back);
        var enter = Box(side, below, side, LineHeight, Skin.Button, Enter);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        if (!back && !enter) return;
        IsCancel = back;
        Delete();
    }

    // Answers whether it was tapped.
    bool Box(float x, float y, float w, float h, uint color, string text)
    {
        Qv.Fig.Square.Disp(x, y, w, h, color);
        Qv.Text.Disp(text, x, y, Skin.Ink, style_);
        return Qv.Touch.CheckTap(x, y, w, h, 0);
    }
}

using Engine;

namespace QvUtil;

/// <summary>
/// Asks the player for a line of text in the place of a layer and writes it into a text layer. There is one for the
/// whole run; screens open it and ask each frame whether it is done.
/// </summary>
public partial class AeInputField : Component
{
    /// <summary>The overlay with its field, as it comes with the game.</summary>
    public static readonly Template Template = new("InputTextCanvas", root =>
    {
        root.Add<Canvas>().Order = 100;
        var field = new SceneObject("InputField", root).Add<TextField>();
        root.Add<AeInputField>().Take(field);
    });

    static AeInputField? instance_;

    TextField InputFieldObj;
    TextType text_type_;
    Qv.AeLayerText? text_layer_;
    Qv.AeLayer disp_layer_;
    Qv.Task? task_;
    InputFieldView view_;

    public static AeInputField Instance =>
        instance_ is { Destroyed: false } ? instance_ : instance_ = Template.Create(Qv.Sys.Object).Get<AeInputField>()!;

    /// <summary>The player has entered a text that is accepted.</summary>
    public bool Done { get; private set; }

    /// <summary>The text was refused; it is empty then.</summary>
    public bool IsError { get; private set; }

    /// <summary>
    /// The entry has ended, and in this frame the touch that ended it: a screen that goes on now lets it count where it
    /// lands.
    /// </summary>
    public bool IsOver => (Done || IsError) && (!Qv.Touch.Push(0) || Qv.Touch.End(0));

    /// <summary>The Tab key has ended it: the player goes on in the next field.</summary>
    public bool Tabbed => InputFieldObj.Tabbed;

    /// <summary>The player is typing.</summary>
    public bool IsActive { get; private set; }

    /// <summary>At first the text to begin with, in the end what was entered.</summary>
    public string Text { get; private set; } = "";

    /// <summary>In UTF-16 code units; what is longer is cut.</summary>
    public int MaxLength = 16;

    /// <summary>Set it after <see cref="Open"/>, which makes it black.</summary>
    public Qv.ColorEx TextColor { get; set; } = Qv.ColorEx.Black;

    /// <summary>
    /// Opens the entry over <paramref name="disp_layer"/>. A maximum length or a font size up to 0 means that of the
    /// last entry, or of the text layer.
    /// </summary>
    public void Open(string? default_text, Qv.AeLayer disp_layer, Qv.AeLayer text_layer, int max_length = 0,
        Keyboard type = Keyboard.Default, int font_size = -1,
        TextType texttype = TextType.None, bool autocorrection = true, bool multiline = false, bool secure = false,
        bool alert = false, string placeholder = "")
    {
        Text = default_text ?? "";
        Done = false;
        IsError = false;
        IsActive = true;
        TextColor = Qv.ColorEx.Black;
        text_type_ = texttype;
        disp_layer_ = disp_layer;
        text_layer_ = text_layer as Qv.AeLayerText;
        if (max_length > 0) MaxLength = max_length;
        Object.Active = true;
        InputFieldObj.Object.LocalPosition = new(disp_layer.Centre(), 0);
        InputFieldObj.Object.Size = new(disp_layer.W, disp_layer.H);
        InputFieldObj.MultiLine = multiline;
        InputFieldObj.Secret = secure;
        // The player sees what will be kept, and it stays on its plate.
        InputFieldObj.MaxLength = MaxLength;
        InputFieldObj.Text = Text;
        InputFieldObj.Activate();
        if (text_layer_ != null) text_layer_.Visible = false;
        view_ = new(InputFieldObj, disp_layer, text_layer_, font_size, placeholder);
        PlaceCaret(disp_layer);
        KeepOpenUnder(Qv.Touch.End(0) ? Press.Of(0).Tapped as Qv.AeLayer : null);
        task_ ??= new(Update, Qv.Priority.USER_SCRIPT_EVENT_DISP2);
    }

    /// <summary>The click that opens the entry also says where.</summary>
    void PlaceCaret(Qv.AeLayer area)
    {
        var (middle, shown) = (area.Centre().X, view_);
        InputFieldObj.PlaceAt = x => shown.Nearest(middle + x);
        var (touch_x, touch_y) = (Qv.Touch.X(0), Qv.Touch.Y(0));
        if (Qv.Touch.End(0) && area.CheckHit(touch_x, touch_y)) InputFieldObj.Caret = view_.Nearest(touch_x);
    }

    /// <summary>Another click on the button that has opened the entry neither ends it nor begins it anew.</summary>
    void KeepOpenUnder(Qv.AeLayer? button) => InputFieldObj.Stays = button == null ? null : (x, y) =>
    {
        Qv.Graphic.ChangePositionOrginalToVirtual(ref x, ref y);
        return button.CheckHit(x, y);
    };

    void Take(TextField field)
    {
        InputFieldObj = field;
        field.EditEnded += _ => IsActive = false;
        Object.Active = false;
    }

    protected override void OnDestroy() => Close();

    void Update()
    {
        if (IsActive)
        {
            view_.Disp(TextColor);
            return;
        }
        if (text_layer_ != null) text_layer_.Visible = true;
        Accept(InputFieldObj.Text);
        Close();
    }

    void Accept(string text)
    {
        // A name would show empty boxes; a secret is never shown.
        var shows = InputFieldObj.Secret || text.All(Font.CanDraw);
        if (!shows || !SurrogateCheck(text) || !TextTypeCheck(text, text_type_))
        {
            Text = "";
            IsError = true;
            return;
        }
        Text = ReplaceSymbol(text);
        if (Text.Length > MaxLength) Text = Text[..MaxLength];
        if (text_layer_ != null) text_layer_.String = Text;
        Done = true;
    }

    void Close()
    {
        task_?.Clear();
        task_ = null;
        if (!Object.Destroyed) Object.Active = false;
    }
}

/// <summary>A text that is a button.</summary>
public sealed class ButtonText
{
    public string Message;

    /// <summary>The centre of the text.</summary>
    public float X, Y;

    /// <summary>The normal colour, and the one when pressed or selected.</summary>
    public Qv.ColorEx Color = new(128, 128, 128, 255), ColorTap = Qv.ColorEx.White;

    readonly float w_, h_;
    readonly Qv.Text.Environment env_;
    readonly Qv.Task? task_;

    /// <summary>Creates a button whose owner calls <see cref="Update()"/> once a frame.</summary>
    public ButtonText(string str, float x, float y, int size)
    {
        Message = str;
        X = x;
        Y = y;
        w_ = size * str.Length;
        h_ = size;
        env_ = new(size, 1, 0, 0, true);
    }

    /// <summary>Creates a button that updates and draws itself in a task of that <see cref="Qv.Priority"/>.</summary>
    public ButtonText(string str, float x, float y, int size, int priority)
        : this(str, x, y, size) => task_ = new(Update, (Qv.Priority)priority);

    /// <summary>Tapped in this frame.</summary>
    public bool Tap { get; private set; }

    public void Delete() => task_?.Clear();

    public void Update()
    {
        var pressed = Qv.Touch.CheckTapPush(X, Y, w_, h_, 0);
        Tap = Qv.Touch.CheckTap(X, Y, w_, h_, 0);
        Disp(pressed);
    }

    /// <summary>
    /// Updates the button in a menu driven by keys: whether it is selected, and whether it is confirmed.
    /// </summary>
    public void Update(bool sel, bool dec)
    {
        var tapped = Qv.Touch.CheckTap(X, Y, w_, h_, 0);
        Tap = tapped || sel && dec;
        Disp(tapped || sel);
    }

    void Disp(bool lit) => Qv.Text.Disp(Message, X, Y, lit ? ColorTap : Color, env_);
}

namespace Popup;

/// <summary>A message with one button.</summary>
public class OneWindow : BaseWindow
{
    protected readonly string text_;
    protected readonly string button_;
    bool answered_;

    public OneWindow(string text, string button)
    {
        text_ = text;
        button_ = button;
        System.StartWindow(this);
    }

    public string Text => text_;

    /// <summary>Presses a button from the outside: the right one of two, or the only one.</summary>
    internal virtual void Answer(bool right) => answered_ = true;

    public override void Update() => Done = answered_;
}

/// <summary>A message with the button "OK".</summary>
public class OkWindow : OneWindow
{
    public OkWindow(string text) : base(text, UserText.OK) { }
}

/// <summary>A message with two buttons.</summary>
public class TwoWindow : OneWindow
{
    protected readonly string button2_;

    public TwoWindow(string text, string button1, string button2) : base(text, button1) => button2_ = button2;

    /// <summary>True when the right button closed the window.</summary>
    public bool Result { get; protected set; }

    internal override void Answer(bool right)
    {
        Result = right;
        base.Answer(right);
    }
}

/// <summary>A question: "no" on the left, "yes" on the right.</summary>
public class YesNoWindow : TwoWindow
{
    public YesNoWindow(string text) : base(text, UserText.NO, UserText.YES) { }

    public YesNoWindow(string text, string no, string yes) : base(text, no, yes) { }
}

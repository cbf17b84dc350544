namespace Popup;

/// <summary>A question: "no" on the left, "yes" on the right.</summary>
public class YesNoWindow : TwoWindow
{
    public YesNoWindow(string text) : base(text, UserText.NO, UserText.YES) { }

    public YesNoWindow(string text, string no, string yes) : base(text, no, yes) { }
}

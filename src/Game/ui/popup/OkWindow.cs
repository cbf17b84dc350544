namespace Popup;

/// <summary>A message with the button "OK".</summary>
public class OkWindow : OneWindow
{
    public OkWindow(string text) : base(text, UserText.OK) { }
}

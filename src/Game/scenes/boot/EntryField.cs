using QvUtil;

/// <summary>
/// A field of a form into which the player types a line. A secret one shows dots and keeps the text to itself.
/// </summary>
public sealed class EntryField(
    Qv.AePlayer ae,
    int box,
    int text,
    Id.PKG_CONSTANTS length,
    Keyboard keyboard = Keyboard.ASCIICapable,
    bool secret = false)
{
    string text_ = "";

    public int Box => box;

    public string Text
    {
        get => text_;
        set
        {
            text_ = value ?? "";
            ae[text].String = secret ? new string('●', text_.Length) : text_;
        }
    }

    public void Open() =>
        AeInputField.Instance.Open(
            text_, ae[box], ae[text], PkgConstants.Get(length), keyboard, autocorrection: !secret, secure: secret);

    /// <summary>The player has finished. A text that was refused changes nothing.</summary>
    public bool TryClose()
    {
        var entry = AeInputField.Instance;
        if (!entry.Done && !entry.IsError) return false;
        Text = entry.Done ? entry.Text : text_;
        return true;
    }
}

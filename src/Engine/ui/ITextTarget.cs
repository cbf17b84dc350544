namespace Engine;

/// <summary>What the keyboard and the input method tell the field that takes text.</summary>
internal interface ITextTarget
{
    /// <summary>Typed or chosen from the input method.</summary>
    void Insert(string text);

    /// <summary>From the clipboard.</summary>
    void Paste(string text);

    /// <summary>
    /// Text that the input method still composes; "" when there is none any more. From one place to another it is being
    /// converted now.
    /// </summary>
    void Compose(string text, int from, int to);

    /// <param name="select">Shift is held: what the caret passes is selected.</param>
    /// <param name="far">Ctrl is held: the caret goes by words, or to an end of the text.</param>
    void Press(TextKey key, bool select = false, bool far = false);

    /// <summary>For the clipboard.</summary>
    string Selected { get; }

    /// <summary>No input method may see the text, which would show it in its list and keep it.</summary>
    bool Secret => false;
}

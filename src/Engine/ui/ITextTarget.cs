namespace Engine;

/// <summary>What the keyboard and the input method tell the field that takes text.</summary>
internal interface ITextTarget
{
    /// <summary>Typed, chosen from the input method, or pasted.</summary>
    void Insert(string text);

    /// <summary>
    /// Text that the input method still composes, with its own caret; "" when there is none any more.
    /// </summary>
    void Compose(string text, int caret);

    /// <param name="select">Shift is held: what the caret passes is selected.</param>
    void Press(TextKey key, bool select = false);

    /// <summary>For the clipboard.</summary>
    string Selected { get; }

    /// <summary>No input method may see the text, which would show it in its list and keep it.</summary>
    bool Secret => false;
}

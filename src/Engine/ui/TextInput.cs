namespace Engine;

/// <summary>Keys that edit a text instead of adding to it.</summary>
internal enum TextKey
{
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Enter,
    Escape,
}

/// <summary>What the keyboard and the input method tell the field that takes text.</summary>
internal interface ITextTarget
{
    /// <summary>Typed, chosen from the input method, or pasted.</summary>
    void Insert(string text);

    /// <summary>
    /// Text that the input method still composes, with its own caret; "" when there is none any more.
    /// </summary>
    void Compose(string text, int caret);

    void Press(TextKey key);
}

/// <summary>Connects the platform's text entry with the one field that takes text now.</summary>
internal static class TextInput
{
    /// <summary>Null while nobody takes text; keys then belong to the game.</summary>
    public static ITextTarget? Target { get; private set; }

    /// <summary>
    /// Where the text stands, in device pixels with the origin at the bottom left; the input method opens its list
    /// beside it.
    /// </summary>
    public static (float X, float Y, float Width, float Height) Area { get; set; }

    public static void Begin(ITextTarget target) => Target = target;

    /// <summary>Does nothing when another field has taken over since.</summary>
    public static void End(ITextTarget target)
    {
        if (Target == target) Target = null;
    }
}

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
    Tab,

    /// <summary>Ctrl+A.</summary>
    SelectAll,
}

namespace QvUtil;

/// <summary>What a text entry is for, so that an on-screen keyboard can offer the right keys.</summary>
public enum Keyboard
{
    Default,
    ASCIICapable,
}

namespace EventScript;

/// <summary>What the finger must do to end a touch wait.</summary>
public enum eCheckType
{
    Tap,
    Push,
    Edge,
    Flick,
    LongTap,
}

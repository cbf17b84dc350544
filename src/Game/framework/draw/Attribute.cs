namespace Qv;

/// <summary>How a picture blends with what lies behind it.</summary>
public enum Attribute
{
    NORMAL,
    PLUS,
    SCREEN,
    SEPIA,
    MONOCHROME,

    /// <summary>Their number.</summary>
    MAX,
}

// The named values of script operands. No command reads the last three kinds.

/// <summary>The word that begins a block of choices: a bit that marks it, and the bits of its length.</summary>
public enum ScriptCheck
{
    BRACKET = 0x40000000,
    BRACKET_DATA = 0x3FFFFFFF,
}

/// <summary>Opens or closes the talk window.</summary>
public enum ScriptWindowType
{
    TALK_ON,
    TALK_OFF,
}

/// <summary>The tutorial's masks.</summary>
public enum ScriptButtonFilter
{
    Button1,
    Button2,
    Button3,
    Button4,
    Button5,
    Button6,
    Button7,
    Max,
}

/// <summary>Marks for the author of a script.</summary>
public enum ScriptCheckPoint
{
    Point01,
    Point02,
    Point03,
    Point04,
    Point05,
    Max,
}

/// <summary>The usual places of figures: x, y and depth.</summary>
public static class ScriptPos
{
    public const int XL2 = -960, XL1 = -480, XC1 = 0, XR1 = 480, XR2 = 960;
    public const int YU1 = 540, YC1 = 0, YD1 = -540;
    public const int ZF1 = 0, ZC1 = 1, ZB1 = 2, ZMAX = 3;
}

/// <summary>Kinds of background.</summary>
public enum ScriptBg
{
    NONE,
    EVENT,
    STAGE,
    TOWN,
}

/// <summary>Kinds of effect.</summary>
public enum ScriptEffect
{
    EFFECT_EVOLUTION,
}

/// <summary>Kinds of movement.</summary>
public enum ScriptCharaMotion
{
    Scene2,
}

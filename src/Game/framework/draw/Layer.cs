namespace Qv;

/// <summary>
/// Render layers. 26 to 31 have a camera and a draw list of their own; the others are shown by other cameras of the
/// game.
/// </summary>
public enum Layer
{
    DEFAULT = 0,
    BACK_SPINE = 9,
    MAIN_SPINE = 10,
    MAIN2_SPINE = 11,
    MAIN3_SPINE = 12,
    FRONT_SPINE = 13,
    RIPPLE = 14,
    LINE = 15,
    MAIN2 = 26,
    MAIN3 = 27,
    TOP = 28,
    BACK = 29,
    MAIN = 30,
    FRONT = 31,
}

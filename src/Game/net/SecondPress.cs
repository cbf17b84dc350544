using System.Numerics;
using Touch = Qv.Touch;

namespace Network;

/// <summary>
/// Knows the second of two quick presses on a button that has sent a request: the button may answer again already, but
/// this press would spend again.
/// </summary>
static class SecondPress
{
    static bool asked_, repeats_;

    /// <summary>Where the press began that led to the last request.</summary>
    static Vector2 first_;

    public static void Init() => asked_ = repeats_ = false;

    /// <summary>Once a frame: whether the finger that is down repeats the press before.</summary>
    /// <param name="soon">The reply has only just come.</param>
    public static bool Check(bool soon)
    {
        var start = new Vector2(Touch.StartX(0), Touch.StartY(0));
        if (Touch.Landed(0)) repeats_ = (asked_ || soon) && Vector2.Distance(start, first_) <= Engine.Press.TapReach;
        else if (Touch.Count == 0) repeats_ = false;
        if (System.Active && !asked_) first_ = start;
        asked_ = System.Active;
        return repeats_;
    }
}

namespace Engine;

/// <summary>
/// Two fingers made from the wheel or a touch pad. They lie far outside the window on both sides of the pointer, so
/// that they can zoom but never tap or drag anything.
/// </summary>
internal static class Pinch
{
    const float PerNotch = 1.1f;

    /// <summary>Steps without news after which the fingers are lifted.</summary>
    const int Patience = 4;

    static bool active;
    static float span, factor = 1;
    static int idle;

    public static void Reset()
    {
        active = false;
        factor = 1;
    }

    /// <summary>Adds wheel notches.</summary>
    public static void Turn(float notches)
    {
        if (notches != 0) Spread(MathF.Pow(PerNotch, notches));
    }

    /// <summary>Moves the fingers apart by a factor.</summary>
    public static void Spread(float by) => factor *= by;

    public static void Advance()
    {
        if (factor == 1)
        {
            if (active && ++idle > Patience) End();
            return;
        }

        idle = 0;
        if (active)
        {
            span *= factor;
            factor = 1;
            Report(TouchPhase.Moved);
        }
        else if (Input.IsDown(0) || Input.IsDown(1) || TextInput.Target != null)
        {
            // A finger that came down beside a text field would end its entry.
            factor = 1;
        }
        else
        {
            // The movement itself follows in the next step: a pinch is measured from where the fingers began.
            active = true;
            span = Window.Width * 4;
            Report(TouchPhase.Began);
        }
    }

    public static void End()
    {
        if (!active) return;
        active = false;
        factor = 1;
        Report(TouchPhase.Cancelled);
    }

    static void Report(TouchPhase phase)
    {
        Input.ReportFinger(0, phase, Input.PointerX - span, Input.PointerY);
        Input.ReportFinger(1, phase, Input.PointerX + span, Input.PointerY);
    }
}

namespace EventScript;

/// <summary>
/// Darkens the screen around the button that a pointer shows, because no other one answers. A pointer that has been
/// touched fades with it.
/// </summary>
public static class Spotlight
{
    const uint Shade = 0x1C142A5A;

    /// <summary>From the edge of a pointer's frame to the middle of its line.</summary>
    const float Rim = 28;

    static readonly Qv.Presence presence_ = new();
    static Qv.Rect hole_;
    static Qv.Task? task_;

    /// <summary>The pointer whose button it shows or showed last.</summary>
    static Qv.AePlayer? pointer_;

    /// <summary>Before the pointer's own task, which then draws in front.</summary>
    public static void Start()
    {
        if (task_ != null) return;
        presence_.Vanish();
        task_ = new(Disp, Qv.Priority.USER_SCRIPT_EVENT_DISP2);
    }

    /// <summary>Darkens everything but a hole.</summary>
    public static void Darken(in Qv.Rect hole, Qv.ColorEx shade)
    {
        const float Far = Qv.Define.DISP_W;
        Qv.Graphic.SetLayer(Qv.Layer.FRONT);
        Qv.Fig.Square.Disp(new Qv.Rect(hole.X - Far, -Far, Far, 2 * Far), shade);
        Qv.Fig.Square.Disp(new Qv.Rect(hole.X + hole.W, -Far, Far, 2 * Far), shade);
        Qv.Fig.Square.Disp(new Qv.Rect(hole.X, hole.Y - Far, hole.W, Far), shade);
        Qv.Fig.Square.Disp(new Qv.Rect(hole.X, hole.Y + hole.H, hole.W, Far), shade);
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    static void Disp()
    {
        if (TouchAe.Frame is { } frame)
        {
            hole_ = new(frame.X + Rim, frame.Y + Rim, frame.W - 2 * Rim, frame.H - 2 * Rim);
            pointer_ = TouchAe.Drawn;
            if (presence_.IsGoing) presence_.Come();
        }
        else presence_.Go();

        Qv.ColorEx shade = Shade;
        using (presence_.Draw())
        {
            shade.a = (byte)(shade.a * Qv.Presence.Strength);
            Darken(hole_, shade);
            if (pointer_ != null && pointer_ != TouchAe.Drawn && Stage.HasFront) Stage.Draw(pointer_, Qv.Layer.FRONT);
        }
        if (TouchAe.Active || presence_.IsFading) return;
        task_!.Clear();
        task_ = null;
        pointer_ = null;
    }
}

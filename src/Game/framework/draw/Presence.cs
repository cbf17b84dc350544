namespace Qv;

/// <summary>
/// How much of a screen is there. While the screen draws, this strength holds for every animation that has no movement
/// of its own for coming or going, and what was stopped or hidden when the screen began to go is still drawn. So
/// everything on a screen comes and goes as one, however it is made.
/// </summary>
public sealed class Presence
{
    /// <summary>Seconds, as long as the movements "In" and "Out" of the layouts take.</summary>
    const float Coming = 8f / Define.FRAME_RATE, Going = 6f / Define.FRAME_RATE;

    /// <summary>A screen often comes while others load: that hold-up must not swallow its movement.</summary>
    const float LongestStep = 2f / Define.FRAME_RATE;

    float strength_ = 1;

    /// <summary>The frame in which the screen began to go.</summary>
    long left_ = long.MaxValue;

    /// <summary>Of the screen that draws now; null outside of screens.</summary>
    public static Presence? Now { get; private set; }

    /// <summary>For what is drawn without an animation player.</summary>
    public static float Strength => Now?.strength_ ?? 1;

    public bool IsGoing => left_ != long.MaxValue;

    /// <summary>It goes, and something is left to draw.</summary>
    public bool IsFading => IsGoing && strength_ > 0;

    /// <summary>From nothing, or from as much as is still there.</summary>
    public void Come()
    {
        if (!IsGoing) strength_ = 0;
        left_ = long.MaxValue;
    }

    /// <summary>All of it is there at once.</summary>
    public void Arrive()
    {
        strength_ = 1;
        left_ = long.MaxValue;
    }

    public void Go()
    {
        if (!IsGoing) left_ = Engine.App.Frame;
    }

    /// <summary>All of it is gone at once.</summary>
    public void Vanish()
    {
        Go();
        strength_ = 0;
    }

    /// <summary>Holds for what is drawn until the scope ends. Once a frame.</summary>
    public Scope Draw()
    {
        var scope = new Scope(this, Now);
        Now = this;
        return scope;
    }

    /// <summary>Whether what ended in that frame is still drawn.</summary>
    internal static bool Keeps(long ended) => Now is { IsFading: true } now && ended >= now.left_;

    void Step()
    {
        var seconds = MathF.Min(Engine.Time.UnscaledDelta, LongestStep);
        strength_ = IsGoing ? MathF.Max(strength_ - seconds / Going, 0) : MathF.Min(strength_ + seconds / Coming, 1);
    }

    public readonly ref struct Scope(Presence drawn, Presence? outer)
    {
        public void Dispose()
        {
            Now = outer;
            drawn.Step();
        }
    }
}

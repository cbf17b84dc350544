using Engine;

namespace QvUtil;

/// <summary>
/// Pages through a sequence by dragging, flicking or buttons. It holds two pages, the current and the incoming one; the
/// owner fills them.
/// </summary>
public class UISwipePage(
    Qv.AePlayer now,
    Qv.AePlayer next,
    Qv.AeLayer area,
    Qv.AeLayer? ae_area,
    float delta_x,
    float slide_time,
    float ratio)
    : ISafeDelete
{
    /// <summary>
    /// The values that screens use: units a frame that make a flick, seconds of a slide, share of the width
    /// that turns the page.
    /// </summary>
    public const float SLIDE_DELTA = 32, SLIDE_TIME = .3f, SLIDE_RATIO = .25f;

    /// <summary>
    /// Which page comes: the previous one, while the current one moves to the right, or the next one.
    /// </summary>
    public enum Direction
    {
        Left,
        Right,
    }

    enum State
    {
        Idle,
        Move,
        Slide,
    }

    public bool Enable { get; set; } = true;

    /// <summary>Dragging turns pages; without it only <see cref="SwipeExec"/> does.</summary>
    public bool DragEnable { get; set; } = true;

    public bool Visible { get; set; }

    /// <summary>
    /// The page has changed: -1 to the previous, 1 to the next one. The current page has to be filled anew.
    /// </summary>
    public Action<int>? OnEnd;

    /// <summary>The incoming page is the previous (-1) or the next one (1) and has to be filled.</summary>
    public Action<int>? OnChange;

    /// <summary>The page slid back into its place.</summary>
    public Action? OnReturn;

    /// <summary>Packaged effect of a slide; none up to 0.</summary>
    public int SwipeSe { get; set; } = -1;

    /// <summary>What turns the page when it is tapped, even while one still slides.</summary>
    public Qv.AeLayer[] Arrows { get; set; } = [];

    readonly Qv.Mask mask_ = new();
    State state_;
    float now_x_, next_x_;
    float target_pos_, origin_pos_, timer_;
    bool is_left_, is_left_prev_, is_change_;

    /// <summary>A page moves.</summary>
    public bool IsSlide => state_ != State.Idle;

    public float CenterX => area.Centre().X;
    public float CenterY => area.Y + area.H / 2;

    public void Play()
    {
        Visible = true;
        now.Play();
        Host(now);
    }

    public void Stop()
    {
        Visible = false;
        now.Stop();
        next.Stop();
        Rest();
    }

    public void Delete()
    {
        Host(null);
        now = null!;
        next = null!;
        area = null!;
        ae_area = null;
        Enable = Visible = false;
    }

    /// <summary>Once a frame, by the owner.</summary>
    public void Main()
    {
        if (!Enable || !Visible) Rest();
        else if (state_ == State.Idle) WaitForDrag();
        else if (state_ == State.Slide) Slide();
        else if (Qv.Touch.Interrupted(0) || !Qv.Touch.Push(0)) SlideTo(0, now_x_ > 0, false);
        else Move();
    }

    /// <summary>Turns the page as a button does.</summary>
    public void SwipeExec(Direction direction)
    {
        if (!Enable) return;
        Host(null);
        Swipe(direction);
        Announce();
        PlaceNext();
    }

    /// <summary>Lets the page slide back into its place.</summary>
    public void SwipeReturn(Direction direction) => SlideTo(0, direction == Direction.Left, false);

    /// <summary>Draws both pages, unless the host shows the current one.</summary>
    public void Disp()
    {
        if (now is not { IsSeen: true } || ae_area != null && ae_area.AePlayer == now) return;
        mask_.Start();
        mask_.Clear();
        mask_.Disp(Texture.White, CenterX, CenterY, area.W, area.H, false);
        Disp(now, now_x_);
        Disp(next, next_x_);
        mask_.End();
    }

    void Disp(Qv.AePlayer page, float x)
    {
        (page.X, page.Y) = (CenterX + x, CenterY);
        page.Disp();
    }

    // Also from the middle of a slide, which then must not leave the page off its place.
    void Rest()
    {
        Host(now);
        state_ = State.Idle;
        now_x_ = 0;
        next_x_ = area?.W ?? 0;
    }

    void WaitForDrag()
    {
        if (DragEnable && area.Drag && Qv.Touch.Sideways(0))
        {
            Qv.Touch.Take(0);
            Host(null);
            state_ = State.Move;
            now_x_ = Way;
            is_left_ = now_x_ > 0;
            Announce();
            Move();
        }
        else if (next.Active) next.Stop();
    }

    static float Way => Qv.Touch.X(0) - Qv.Touch.StartX(0);

    void Move()
    {
        now_x_ = Way;
        ReportSide();
        PlaceNext();
        if (Qv.Touch.End(0)) LetGo();
    }

    void LetGo()
    {
        var speed = Qv.Touch.Speed(0).X;
        var whole = Way;
        if (MathF.Abs(speed) > delta_x) Swipe(speed > 0 ? Direction.Left : Direction.Right);
        else if (MathF.Abs(whole) > area.W * ratio) Swipe(whole > 0 ? Direction.Left : Direction.Right);
        else SlideTo(0, whole > 0, false);
    }

    void Slide()
    {
        ReportSide();
        if (Qv.Touch.Edge(0)) Hurry();
        if (timer_ < slide_time)
        {
            timer_ += Time.Delta;
            now_x_ = float.Lerp(origin_pos_, target_pos_, Eases.InOut(MathF.Min(timer_ / slide_time, 1)));
            PlaceNext();
            return;
        }
        Rest();
        if (is_change_) OnEnd?.Invoke(Side);
        else OnReturn?.Invoke();
    }

    /// <summary>A press ends the slide. What it hits on the page was not there when the player aimed.</summary>
    void Hurry()
    {
        timer_ = slide_time;
        if (area.Edge && !Array.Exists(Arrows, static arrow => arrow.Edge)) Qv.Touch.Stop(0);
    }

    void Swipe(Direction direction)
    {
        if (SwipeSe > 0) Sound.Se.Play((Id.PkgSe)SwipeSe, 1, false, 0, 128);
        var left = direction == Direction.Left;
        SlideTo(left ? area.W : -area.W, left, true);
    }

    void SlideTo(float target, bool left, bool change)
    {
        origin_pos_ = now_x_;
        target_pos_ = target;
        timer_ = 0;
        is_left_ = left;
        is_change_ = change;
        state_ = State.Slide;
    }

    int Side => is_left_ ? -1 : 1;

    // In the middle there is no side: a slide that begins or ends there must not ask for the other page.
    void ReportSide()
    {
        if (now_x_ != 0) is_left_ = now_x_ > 0;
        if (is_left_ != is_left_prev_) Announce();
    }

    void Announce()
    {
        is_left_prev_ = is_left_;
        OnChange?.Invoke(Side);
    }

    void PlaceNext()
    {
        next_x_ = now_x_ + (is_left_ ? -area.W : area.W);
        if (!next.Active) next.Play();
    }

    void Host(Qv.AePlayer? page)
    {
        if (ae_area != null) ae_area.AePlayer = page;
    }
}

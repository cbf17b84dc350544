using System.Numerics;

// Dragging, flinging and zooming the map.
public sealed partial class UIFieldMap
{
    /// <summary>Units a frame: the fastest fling, which also lasts longest.</summary>
    const float MAX_SPEED = 50;

    const float MAX_INERTIA_TIME = .5f;
    const float PINCH_WEIGHT = .8f;

    /// <summary>Where a drag began; it ends there.</summary>
    State prev_state_;

    /// <summary>The finger's last movement, then the speed of the fling.</summary>
    Vector2 accel_;

    float inertia_time_, timer_;

    /// <summary>The speed of a fling over its time, both from 0 to 1.</summary>
    public Engine.Ease Curve { get; set; }

    /// <summary>Set, it is clamped so that the view stays on the map.</summary>
    public Vector3 CameraPos
    {
        get => camera_.Position;
        set => camera_.Position = value;
    }

    public float Zoom
    {
        get => CameraPos.Z;
        set => CameraPos = CameraPos with { Z = value };
    }

    /// <summary>Moves the map by that much, so the camera the other way.</summary>
    public void MovePosition(float dx, float dy, float sensitivity) =>
        CameraPos -= new Vector3(dx, dy, 0) * sensitivity;

    void Pinch() => Zoom -= (1 - Qv.Touch.Pinch.Scale) * MapCamera.ZOOM_MAX * PINCH_WEIGHT;

    void BeginDrag()
    {
        prev_state_ = state_;
        accel_ = default;
        state_ = State.MapDrag;
    }

    void Drag()
    {
        if (Qv.Touch.Push(0))
        {
            var moved = new Vector2(Qv.Touch.DeltaX(0), Qv.Touch.DeltaY(0));
            MovePosition(moved.X, moved.Y, 1);
            // A finger is often lifted a frame after its last movement.
            if (moved != default || !Qv.Touch.End(0)) accel_ = moved;
            return;
        }
        var speed = accel_.Length();
        if (speed > MAX_SPEED) accel_ *= MAX_SPEED / speed;
        inertia_time_ = Math.Min(speed / MAX_SPEED, 1) * MAX_INERTIA_TIME;
        timer_ = 0;
        state_ = State.MapMove;
    }

    void Fling()
    {
        timer_ += Engine.Time.Delta;
        if (Qv.Touch.Edge(0) || timer_ >= inertia_time_) state_ = prev_state_;
        else MovePosition(accel_.X, accel_.Y, Curve(timer_ / inertia_time_));
    }
}

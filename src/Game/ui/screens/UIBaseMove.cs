using System.Numerics;

/// <summary>A screen that slides in from one place to another, and back when it closes.</summary>
public class UIBaseMove : UIBaseInOut
{
    /// <summary>Speed of the slide: the share of the remaining distance covered per second.</summary>
    const float EASING = 8;

    /// <summary>Distance at which the slide counts as finished.</summary>
    const float Near = 5;

    Vector3 start_pos_, end_pos_, target_pos_;

    /// <summary>Whether it slides; false makes it jump to its place.</summary>
    public bool Moveing { get; set; }

    /// <summary>Moves one frame towards the target; true once it is there.</summary>
    public bool IsArrival
    {
        get
        {
            var way = target_pos_ - new Vector3(ae_.X, ae_.Y, 0);
            var arrived = !Moveing || way.Length() < Near;
            // A long step ends at the target, not beyond it.
            Put(arrived ? target_pos_ : target_pos_ - way * Math.Max(0, 1 - EASING * Engine.Time.Delta));
            return arrived;
        }
    }

    /// <summary>Sets the hidden and the shown position, as offsets from the animation's own.</summary>
    public void SetPosition(int start_x, int start_y, int end_x, int end_y)
    {
        start_pos_ = target_pos_ = new(start_x, start_y, 0);
        end_pos_ = new(end_x, end_y, 0);
    }

    public override void DispIn()
    {
        if (ae_ == null) return;
        // One that is still on its way out turns round where it is.
        if (!ae_.Active) Put(start_pos_);
        ae_.Play();
        target_pos_ = end_pos_;
        CheckFunc = () => IsArrival;
    }

    public override void DispLoop() { }

    public override void DispOut()
    {
        if (ae_ == null) return;
        target_pos_ = start_pos_;
        // Nobody would see it slide until the cover lifts.
        if (Qv.Fade.Covers) Put(start_pos_);
        CheckFunc = () =>
        {
            if (!IsArrival) return false;
            ae_.Stop();
            return true;
        };
    }

    void Put(Vector3 place) => (ae_.X, ae_.Y) = (place.X, place.Y);
}

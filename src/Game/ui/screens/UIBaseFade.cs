/// <summary>A screen that fades in and out.</summary>
public class UIBaseFade : UIBaseInOut
{
    float timer_;

    /// <summary>Length of a fade in seconds.</summary>
    public float FadeTime { get; set; } = .1f;

    public override void DispIn()
    {
        if (ae_ == null) return;
        ae_.Play();
        ae_.Alpha = 0;
        timer_ = 0;
        CheckFunc = () =>
        {
            var end = Step();
            ae_.Alpha = end ? 1 : timer_ / FadeTime;
            return end;
        };
    }

    public override void DispLoop() { }

    public override void DispOut()
    {
        if (ae_ == null) return;
        timer_ = 0;
        CheckFunc = () =>
        {
            var end = Step();
            ae_.Alpha = end ? 1 : 1 - timer_ / FadeTime;
            if (end) ae_.Stop();
            return end;
        };
    }

    bool Step() => (timer_ += Engine.Time.Delta) > FadeTime;
}

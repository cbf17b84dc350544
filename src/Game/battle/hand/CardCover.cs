using Engine;
using QvUtil;

/// <summary>
/// The shadow on a card of the hand or on arms. Its <see cref="AeLayerGauge.Rate"/> is what is still missing until the
/// card can be used; the rest darkens too while nothing can be dragged.
/// </summary>
public sealed class CardCover : AeLayerGauge
{
    /// <summary>As long as the camera's way to a close-up. Quicker, many close-ups in a row would flicker.</summary>
    const float FadeSeconds = .3f;

    readonly AeLayerGauge rest_;
    float lock_;

    public CardCover(Qv.AeLayer layer) : base(layer)
    {
        (Direction, IsReverse) = (1, true);
        rest_ = new(layer) { Direction = 1 };
    }

    /// <summary>How much of its light the card has, whatever it costs.</summary>
    public float Light => 1 - lock_;

    /// <summary>Called in each frame. In real time, because a close-up pauses the battle.</summary>
    public void Lock(bool locked) =>
        lock_ = Math.Clamp(lock_ + (locked ? 1 : -1) * Time.UnscaledDelta / FadeSeconds, 0, 1);

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        base.Disp(player, ref key);
        var faded = key;
        faded.Color.a = (byte)(key.Color.a * lock_);
        rest_.Rate = 1 - Rate;
        rest_.Disp(player, ref faded);
    }
}

using System.Numerics;
using Engine;

/// <summary>
/// The four-pointed graph of a character's values, in the place of a layer: strength points right, vitality up,
/// technic left and mental down. It moves and fades with its layer.
/// </summary>
public sealed class AeLayerSquare(Qv.ColorEx color) : Qv.AeLayer
{
    Vector4 shares_;
    float grown_ = 1;

    public override Qv.ColorEx Color { get; set; } = color;

    /// <summary>How far a share of 1 reaches from the middle, in widths of the layer.</summary>
    public float Reach { get; init; } = .5f;

    /// <summary>How far a share of 0 reaches, in units of the screen.</summary>
    public float ZeroLength { get; init; }

    /// <summary>The corners as they were drawn last: right, top, left, bottom.</summary>
    public Qv.Position4 FigPosition4 { get; private set; }

    /// <summary>Lets the corners grow from the middle to these shares of the longest reach.</summary>
    public void Grow(float strength, float vitality, float technic, float mental, float seconds)
    {
        shares_ = new(strength, vitality, technic, mental);
        grown_ = 0;
        Tween.Stop(this);
        Tween.Value(this, 0, 1, seconds, value => grown_ = value);
    }

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        SetPosNormal(player, ref key);
        var (x, y) = (X + W / 2, Y + H / 2);
        FigPosition4 = new(
            x + Length(shares_.X), y,
            x, y + Length(shares_.Y),
            x - Length(shares_.Z), y,
            x, y - Length(shares_.W));
        Qv.Fig.Square.Disp(FigPosition4, Shade(player, Color * Qv.ColorEx.Alpha(key.Color.a)));
    }

    float Length(float share) => grown_ * (share == 0 ? ZeroLength : share * Reach * W);
}

/*
 * Tints the digits with col_ times the key's colour and passes that to the base's drawing; Right
 * can turn the direction of growth between ticks.
 */
using Qv;

/// <summary>A number in a colour of its own.</summary>
public class AeLayerNumberColor(Atlas atlas, int id0, bool right, int digit) : AeLayerNumber(atlas, id0, right, digit)
{
    ColorEx col_ = ColorEx.White;

    public bool Right { get => right_; set => right_ = value; }

    public override ColorEx Color { get => col_; set => col_ = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key) =>
        Disp(player, ref key, Shade(player, col_ * key.Color));
}

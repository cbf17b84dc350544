namespace Qv;

/// <summary>A button that lights up while it is pressed.</summary>
public class AeLayerButtonColor(Atlas.Texture texture, ColorEx off, ColorEx on) : AeLayerAtlas(texture)
{
    readonly ColorEx off_ = off, on_ = on;

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        UpdatePos(player, ref key);
        if (Tex == null) return;
        var light = Active && Touch.CheckTapPush(pos_, 0, this) ? on_ : off_;
        Sprite.Disp(Tex, pos_, Shade(player, key.Color) * light, key.Attr);
    }
}

namespace Qv;

/// <summary>A sprite in a colour that code sets; only the transparency comes from the key.</summary>
public class AeLayerAtlasColor(Atlas.Texture? texture) : AeLayerAtlas(texture)
{
    ColorEx col_;

    public override ColorEx Color { get => col_; set => col_ = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        UpdatePos(player, ref key);
        if (Tex == null) return;
        var color = col_;
        color.a = key.Color.a;
        Sprite.Disp(Tex, pos_, Shade(player, color), key.Attr);
    }
}

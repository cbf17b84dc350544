using Qv;

/// <summary>Shows a sprite in grey, whatever its keys say.</summary>
public class AeLayerMono(Atlas.Texture? texture) : AeLayerAtlas(texture)
{
    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        UpdatePos(player, ref key);
        if (Tex != null) Sprite.Disp(Tex, pos_, Shade(player, key.Color), Qv.Attribute.MONOCHROME);
    }
}

namespace Qv;

/// <summary>Shows a whole texture, such as a downloaded picture.</summary>
public class AeLayerTexture(Engine.Texture? texture) : AeLayer
{
    public Engine.Texture? Tex = texture;

    public override Engine.Texture? EngineTexture { get => Tex; set => Tex = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        SetPosNormal(player, ref key);
        if (Tex != null) Sprite.Disp(Tex, pos_, Shade(player, key.Color), key.Attr);
    }
}

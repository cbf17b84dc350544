namespace Qv;

/// <summary>Shows a sprite in the box of its key.</summary>
public partial class AeLayerAtlas(Atlas.Texture? texture) : AeLayer
{
    public Atlas.Texture? Tex = texture;

    public override Atlas.Texture? Texture { get => Tex; set => Tex = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        UpdatePos(player, ref key);
        if (Tex != null) Sprite.Disp(Tex, pos_, Shade(player, key.Color), key.Attr);
    }

    public override void UpdatePos(AePlayer player, ref AePlayer.FrameData key)
    {
        if (Tex == null) SetPosNormal(player, ref key);
        else SetPosAtlas(player, ref key);
    }

    /// <summary>Places the trimmed picture of the sprite: touches miss its clear rims.</summary>
    protected void SetPosAtlas(AePlayer player, ref AePlayer.FrameData key) =>
        SetPos(player, ref key, Tex!.X0, Tex.Y0, Tex.X1, Tex.Y1);
}

namespace QvUtil;

/// <summary>A bar: shows a part of its sprite, cut together with the picture on it.</summary>
public class AeLayerGauge(Qv.Atlas.Texture? texture) : Qv.AeLayerAtlas(texture)
{
    float rate_;

    /// <summary>Takes the sprite of the layer that it is to replace.</summary>
    public AeLayerGauge(Qv.AeLayer layer) : this(layer.Texture) { }

    /// <summary>0 fills sideways, 1 upwards.</summary>
    public int Direction;

    /// <summary>Fills from the far end.</summary>
    public bool IsReverse;

    /// <summary>The part shown, 0 to 1.</summary>
    public float Rate { get => rate_; set => rate_ = Math.Clamp(value, 0, 1); }

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        if (Tex == null) return;
        SetPosAtlas(player, ref key);
        var uv = Tex.Uv;
        Cut(ref pos_);
        Cut(ref uv);
        Qv.Sprite.Disp(Tex, pos_, uv, Shade(player, key.Color), key.Attr);
    }

    void Cut(ref Qv.Position4 quad)
    {
        switch (Direction, IsReverse)
        {
            case (0, false): quad.X1 = quad.X2 = quad.X0 + (quad.X2 - quad.X0) * rate_; break;
            case (0, true): quad.X0 = quad.X3 = quad.X1 - (quad.X1 - quad.X0) * rate_; break;
            case (1, false): quad.Y2 = quad.Y3 = quad.Y0 + (quad.Y3 - quad.Y0) * rate_; break;
            case (1, true): quad.Y0 = quad.Y1 = quad.Y3 - (quad.Y3 - quad.Y0) * rate_; break;
        }
    }
}

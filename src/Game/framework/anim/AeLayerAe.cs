namespace Qv;

/// <summary>Another animation in the place of a layer. It runs while the layer is shown.</summary>
public class AeLayerAe(AePlayer? ae) : AeLayer
{
    public AePlayer? Ae = ae;

    public override AePlayer? AePlayer { get => Ae; set => Ae = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        SetPosNormal(player, ref key);
        if (Ae == null) return;
        Ae.X = pos_.X0 + (pos_.X1 - pos_.X0) * .5f;
        Ae.Y = pos_.Y0 + (pos_.Y3 - pos_.Y0) * .5f;
        Ae.Alpha = player.Strength * key.Color.a * (1 / 255f);
        Ae.Disp(Ae.Alpha);
    }
}

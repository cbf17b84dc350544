namespace QvUtil;

/// <summary>Takes the place of a layer and tells code where it is when it should be drawn.</summary>
public class AeLayerScrollRect : Qv.AeLayer
{
    /// <summary>Centre and size.</summary>
    public delegate void DispFunc(float x, float y, float w, float h);

    public DispFunc? DispFunc_;

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        SetPosNormal(player, ref key);
        float w = pos_.X1 - pos_.X0, h = pos_.Y3 - pos_.Y0;
        DispFunc_?.Invoke(pos_.X0 + w / 2, pos_.Y0 + h / 2, w, h);
    }
}

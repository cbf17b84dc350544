namespace QvUtil;

/// <summary>A button that another layer presses.</summary>
public class AeLayerButtonEx : Qv.AeLayerButton
{
    public Qv.AeLayer? TapArea;

    public AeLayerButtonEx(Qv.AeLayerButton button, Qv.AeLayer area)
        : base(button.Tex, button.TexTap) => TapArea = area;

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        if (Tex != null && TexTap != null && TapArea != null) Disp(player, ref key, Active && TapArea.Push);
        else SetPosNormal(player, ref key);
    }
}

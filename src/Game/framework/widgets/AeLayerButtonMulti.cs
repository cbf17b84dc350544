namespace QvUtil;

/// <summary>A button that shows and hides other layers when it is pressed.</summary>
public class AeLayerButtonMulti : Qv.AeLayerButton
{
    readonly List<Qv.AeLayer> m_OffList = [], m_OnList = [];

    /// <summary>The layer that presses it; null for its own place.</summary>
    public Qv.AeLayer? TapArea;

    public AeLayerButtonMulti(Qv.AeLayerButton button, Qv.AeLayer? area)
        : base(button.Tex, button.TexTap) => TapArea = area;

    /// <summary>
    /// A layer seen while the button is released, and one seen while it is pressed; either may be null.
    /// </summary>
    public void AddLayer(Qv.AeLayer? off, Qv.AeLayer? on)
    {
        if (off != null) m_OffList.Add(off);
        if (on != null) m_OnList.Add(on);
    }

    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        SetPosNormal(player, ref key);
        var pressed = Active && (TapArea?.Push ?? Qv.Touch.CheckTapPush(pos_, 0, this));
        foreach (var layer in m_OffList) layer.Visible = !pressed;
        foreach (var layer in m_OnList) layer.Visible = pressed;
        if (Tex != null && TexTap != null) Disp(player, ref key, pressed);
    }
}

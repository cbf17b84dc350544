namespace Qv;

/// <summary>A button that shows another picture while it is pressed.</summary>
public class AeLayerButton(Atlas.Texture? texture, Atlas.Texture? pressed) : AeLayerAtlas(texture)
{
    public Atlas.Texture? TexTap = pressed;

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        SetPosNormal(player, ref key);
        if (Tex != null && TexTap != null) Disp(player, ref key, Active && Touch.CheckTapPush(pos_, 0, this));
    }

    protected void Disp(AePlayer player, ref AePlayer.FrameData key, bool pressed)
    {
        var normal = Tex;
        if (pressed) Tex = TexTap;
        base.Disp(player, ref key);
        Tex = normal;
    }
}

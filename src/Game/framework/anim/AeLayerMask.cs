namespace Qv;

/// <summary>Clips the layers before it in its player to the shape of a sprite.</summary>
public class AeLayerMask : AeLayerAtlas
{
    readonly Mask mask_ = new();

    public AeLayerMask(Atlas.Texture texture) : base(texture) => PreDisp = Open;

    void Open(AePlayer player, ref AePlayer.FrameData key)
    {
        UpdatePos(player, ref key);
        // Only Disp closes it: a mask that will not be displayed must not open.
        if (Tex == null || !player.Visible || !Visible) return;
        mask_.Start();
        mask_.Clear(0);
        mask_.Disp(Tex, pos_, false);
    }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key) => mask_.End();
}

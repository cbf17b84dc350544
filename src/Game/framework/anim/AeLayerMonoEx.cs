using Qv;

/// <summary>Greys a layer out and back.</summary>
public class AeLayerMonoEx(AeLayer original) : AeLayerMono(original.Texture)
{
    /// <summary>The layer whose place this one takes.</summary>
    public AeLayer Original = original;

    public bool IsMono;

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        if (IsMono)
        {
            base.Disp(player, ref key);
            return;
        }
        UpdatePos(player, ref key);
        if (Tex != null) Original.Disp(player, ref key);
    }
}

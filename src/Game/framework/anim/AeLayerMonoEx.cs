using Qv;

/// <summary>Greys a layer out and back.</summary>
public class AeLayerMonoEx(AeLayer original) : AeLayerMono(original.Texture)
{
    /// <summary>The layer whose place this one takes.</summary>
    public AeLayer Original = original;

    public bool IsMono;

    /// <summary>Darkens the grey picture; a white one would still look lit.</summary>
    public ColorEx Shadow = ColorEx.White;

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        if (IsMono)
        {
            var shaded = key;
            shaded.Color *= Shadow;
            base.Disp(player, ref shaded);
            return;
        }
        UpdatePos(player, ref key);
        if (Tex != null) Original.Disp(player, ref key);
    }
}

/// <summary>The glow around a card that can be paid. It fades while the card is dark because nothing can be dragged.</summary>
public sealed class CardGlow(Qv.Atlas.Texture? texture, CardCover cover) : Qv.AeLayerAtlas(texture)
{
    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        var faded = key;
        faded.Color.a = (byte)(key.Color.a * cover.Light);
        base.Disp(player, ref faded);
    }
}

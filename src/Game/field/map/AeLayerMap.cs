/// <summary>Draws the map's picture at the map's full size, whatever its layer's box.</summary>
public sealed class AeLayerMap(Qv.Atlas.Texture picture, MapCamera camera) : Qv.AeLayerAtlas(picture)
{
    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key)
    {
        var (centre, size) = camera.Map;
        Qv.Sprite.Disp(Tex!, centre.X, centre.Y, size.X, size.Y, Qv.Attribute.NORMAL);
    }
}

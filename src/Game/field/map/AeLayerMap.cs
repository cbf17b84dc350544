/// <summary>Draws the map's picture at the map's full size, whatever its layer's box.</summary>
public sealed class AeLayerMap(Qv.Atlas.Texture picture) : Qv.AeLayerAtlas(picture)
{
    public override void Disp(Qv.AePlayer player, ref Qv.AePlayer.FrameData key) =>
        Qv.Sprite.Disp(Tex!, 0, 0, MapCamera.MAP_SIZE.X, MapCamera.MAP_SIZE.Y, Qv.Attribute.NORMAL);
}

/// <summary>The plate of a held dish that shows how much a character likes it.</summary>
public sealed class FoodPlateFavElement(long uid) : FoodPlateElement(uid)
{
    bool is_favorite_;
    bool is_tag_match_;

    public void UpdateFavorite(int chara_id)
    {
        is_favorite_ = Mst.IsFavorite(chara_id);
        is_tag_match_ = !is_favorite_ && Mst.IsTagMatch(chara_id);
    }

    protected override void ShowIcon(Qv.AePlayer icon, Qv.Atlas atlas)
    {
        base.ShowIcon(icon, atlas);
        icon[AeId.MaterialIconSmall160.VeryFavoriteFood].Visible = is_favorite_;
        icon[AeId.MaterialIconSmall160.FavoriteFood].Visible = is_tag_match_;
    }
}

/// <summary>The grid of held goods behind the lists and pickers of arms and cards.</summary>
public sealed class ScrollItemIcon : ScrollViewItemIconBase
{
    /// <summary>The scene's grid of icons 192 wide, up to 5 in a row 200 apart. Its cells start loading.</summary>
    public static ScrollItemIcon Small() =>
        OfScene<ScrollItemIcon>(Id.Ae.MaterialIconSmall192, Id.Atlas.MaterialIcon, 5, 200);

    /// <summary>The scene's grid of icons 240 wide, up to 6 in a row 268 apart. Its cells start loading.</summary>
    public static ScrollItemIcon Large() => OfScene<ScrollItemIcon>(Id.Ae.MaterialIcon, Id.Atlas.MaterialIcon, 6, 268);

    /// <summary>Shows the favourite mark that the thing has now.</summary>
    public void FavoriteUpdate(long uid) => Refresh();

    protected override void OpenDetail(IconData entry) => DialogDetail.OpenUID(entry.ItemType, entry.UID, null);
}

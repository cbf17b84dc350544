/*
 * Offers held dishes in the scene's shared grid, one for a base or several for feeds, as Status
 * decides. DispIn sets the grid up for that mode, Fill enters the dishes that IsOffered lets
 * through, and TakeChoice copies the marks to SelectUids. For feeds, each change of the count also
 * updates the FusionFood preview.
 */
using QvUtil;

/// <summary>Picks the base of a fusion, or its feeds.</summary>
public sealed class DialogFoodsSelect()
    : DialogPicker<DialogFoodsSelect>(
        Id.Atlas.CookingScene, AtlasId.CookingScene.CookingBg, Id.SYSTEM_TEXT.FOOD_MENU_NO_LIST)
{
    public enum eStatus
    {
        BaseSelect,
        FeedSelect,
    }

    readonly AeScrollViewSelect scroll_ = FoodElement.Grid;

    /// <summary>Set before opening.</summary>
    public eStatus Status { get; set; }

    /// <summary>For feeds: the preview with the base, whose experience follows the choice.</summary>
    public FusionFoodExp FusionFood { get; } = new();

    protected override IPickList List => scroll_;

    protected override SortUtil.eList SortList => ForFeeds ? SortUtil.eList.FoodMixFeed : SortUtil.eList.FoodMixBase;

    bool ForFeeds => Status == eStatus.FeedSelect;

    public override void Init()
    {
        base.Init();
        Frame.SetTitle(AtlasId.SelectScreen.TitleCookingSelect);
        Frame.CountChanged = () =>
        {
            if (ForFeeds) FusionFood.Feed(scroll_.SelectUids);
        };
    }

    public override void DispIn()
    {
        // The grid is shared, so its mode and marks are set anew at each opening, before the base
        // class shows the dialog.
        FoodElement.SetUpGrid(
            ae_, AeId.SelectScreen.IconList, ForFeeds ? AeScrollViewSelect.Mode.Multi : AeScrollViewSelect.Mode.Simple);
        Frame.AllowsNone = ForFeeds;
        base.DispIn();
    }

    public override void DispOut()
    {
        base.DispOut();
        scroll_.Hide();
    }

    /// <summary>
    /// The first fill starts from the earlier choice; later ones keep what is marked in the grid,
    /// so a new sort loses no marks.
    /// </summary>
    protected override void Fill(SortUtil.SortData sort, bool first) =>
        FoodElement.FillGrid(sort, first ? SelectUids : scroll_.SelectUids, IsOffered);

    protected override void UpdateList()
    {
        if (scroll_.SlideIn()) scroll_.UpdateMain();
    }

    /// <summary>In the order of the choice, whatever was chosen before.</summary>
    protected override void TakeChoice()
    {
        SelectUids.Clear();
        SelectUids.AddRange(scroll_.SelectUids);
    }

    /// <summary>
    /// Feeds must be spare and not the base itself; with no base in the preview, only the first
    /// condition counts. A base must still be below its level cap.
    /// </summary>
    bool IsOffered(FoodData food) =>
        ForFeeds ? FoodElement.IsSpare(food) && food.UID != FusionFood.Food?.UID : !food.IsLvCap;
}

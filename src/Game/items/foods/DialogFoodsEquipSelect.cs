/*
 * Supplies DialogEquipSelect with a list of dish plates for a given character. CharaUID must be
 * set before opening, since the partner and the favourite marks are looked up through it. The base
 * class calls Fill on opening and after a sort, and compares Marked with its own choice in each
 * update.
 */
using QvUtil;

/// <summary>Picks the dish that the character CharaUID is to wear.</summary>
public sealed class DialogFoodsEquipSelect()
    : DialogEquipSelect<DialogFoodsEquipSelect>(
        picks_chara: false, SortUtil.eList.FoodCharaEquip, Id.SYSTEM_TEXT.FOOD_MENU_NO_LIST)
{
    AeScrollViewSelect scroll_;

    protected override IPickList List => scroll_;

    protected override long Partner => UserData.Chara[CharaUID].FoodUID;

    protected override long Marked => scroll_.Select?.UID ?? -1;

    public override void Init()
    {
        base.Init();
        scroll_ = FoodPlate.MakeList("FoodListEquip", ae_, AeId.Equipment.DishList);
    }

    public override void DispOut()
    {
        base.DispOut();
        scroll_?.Hide();
    }

    /// <summary>The chosen dish comes first, and stays chosen.</summary>
    protected override void Fill(SortUtil.SortData sort, bool first)
    {
        // At the first fill this is the dish worn now. Union drops repeats, so a chosen 7 with
        // sorted 3, 7, 9 gives 7, 3, 9.
        long[] chosen = Chosen > 0 ? [Chosen] : [];
        var uids = chosen.Union(SortUtil.FoodSort(sort).Select(static food => food.UID));
        scroll_.SetData(uids.Select(Plate), chosen);

        FoodPlateFavElement Plate(long uid)
        {
            var plate = new FoodPlateFavElement(uid) { IconParam = SortUtil.GetIconParam(sort.SortType) };
            plate.UpdateFavorite(UserData.Chara[CharaUID].CharaId);
            return plate;
        }
    }

    protected override void UpdateList()
    {
        if (scroll_.SlideIn()) scroll_.UpdateMain();
    }
}

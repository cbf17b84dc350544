/// <summary>Picks the character that is to wear the dish FoodUID.</summary>
public sealed class DialogCharaEquipSelect()
    : DialogEquipSelect<DialogCharaEquipSelect>(
        picks_chara: true, SortUtil.eList.CharaFoodEquip, Id.SYSTEM_TEXT.CHARA_MENU_NO_LIST)
{
    ScrollCharaIcon grid_;

    public override bool Ready => base.Ready && grid_.Ready;

    protected override QvUtil.IPickList List => grid_;

    protected override long Partner => UserData.Foods[FoodUID].EquipCUID;

    protected override long Marked => grid_.SelectUid;

    public override void Load()
    {
        base.Load();
        grid_ = ScrollCharaIcon.Small();
    }

    public override void DispOut()
    {
        base.DispOut();
        grid_.Hide();
    }

    public override void Disp()
    {
        base.Disp();
        if (IsMain || IsFading) grid_.Disp();
    }

    /// <summary>The wearer comes first and is chosen, also after a new sort.</summary>
    protected override void Fill(SortUtil.SortData sort, bool first)
    {
        grid_.SelectType = ScrollCharaIcon.eSelectType.Simple;
        grid_.IconParam = SortUtil.GetIconParam(sort.SortType);
        grid_.FavoriteFoodDisp = true;
        grid_.FavoriteFoodId = UserData.Foods[FoodUID].FoodId;
        // Even when the filter would hide the wearer: without it a decision would take the dish off.
        var wearer = UserData.Chara.Values.Where(chara => chara.UID == Partner);
        var entries = ScrollCharaIcon.Entries(wearer.Union(SortUtil.CharaSort(sort)));
        if (first) grid_.SetStart(entries, grid_.MaxRawNum, ae_[AeId.Equipment.IconList]);
        else grid_.SetData(entries);
        grid_.Pick([Partner]);
    }

    protected override void UpdateList() => grid_.MainUpdate();
}

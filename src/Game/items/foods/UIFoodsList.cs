using Network;
using QvUtil;
using Layers = AeId.CookingList;
using Text = Id.SYSTEM_TEXT;

/// <summary>
/// The dishes held, and for the chosen one its values, its lock and the ways to a wearer and to the fusion.
/// </summary>
public sealed class UIFoodsList : UIFoodsBase
{
    const SortUtil.eList SortList = SortUtil.eList.FoodList;

    static readonly int[] buttons_ =
    [
        Layers.CookingEquipButton, Layers.CookingEquipButtonText,
        Layers.CookingFusionButton, Layers.CookingFusionButtonText,
    ];

    AeScrollViewSelect scroll_;
    KitchenTabs tabs_;
    StatLines stats_;
    FoodSkillRows skills_;
    IconPlaces icon_;

    /// <summary>The dish in the panel; null for none.</summary>
    FoodData? food_;

    /// <summary>
    /// The dish that the list opens with, and the base of the fusion; -1 for the first one. Taps in the list don't
    /// change it.
    /// </summary>
    public static long SelectUID { get; set; } = -1;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.CookingList, Id.Atlas.CookingScene);
        icon_ = Own(new IconPlaces(FeedKind.Food, Id.Ae.MaterialIconSmall192, nameof(Layers.CookingIcon192)));
    }

    public override void Init()
    {
        Label(Layers.CookingEquipButtonText, Text.FOOD_MENU_EQUIP_BTN);
        Label(Layers.CookingFusionButtonText, Text.FOOD_MENU_MIX_BTN);
        Label(Layers.LevelCaption, Text.COMMON_LV);
        Label(Layers.NoIconListText, Text.FOOD_MENU_NO_LIST);
        ae_[Layers.CookingSkillWindow].Visible = false;
        tabs_ = new(this, atlas_, Home.SubScene.FoodsList);
        stats_ = new(ae_, StatLines.Numbers);
        skills_ = new(ae_, atlas_, FoodSkillRows.Kitchen);
        icon_.Mount(ae_);
        scroll_ = FoodPlate.MakeList("FoodList", ae_, Layers.CookingListPos);
    }

    public override void DispIn()
    {
        base.DispIn();
        if (SelectUID < 0) SelectUID = SortUtil.FoodSort(SortUtil.GetData(SortList)).FirstOrDefault()?.UID ?? -1;
        ListSetup();
        Show(UserData.Foods.GetAllowNull(SelectUID));
    }

    public override void DispOut()
    {
        base.DispOut();
        scroll_?.Hide();
    }

    protected override void AnswerTouches()
    {
        if (!scroll_.SlideIn()) return;
        scroll_.UpdateMain();
        if (skills_.Update()) return;
        if (tabs_.Update()) SelectUID = -1;
        else if (Tapped(Layers.SortButton)) SortUtil.Ask(SortList, OnSorted);
        else if (Tapped(Layers.CookingFusionButton)) OpenFusion();
        else if (food_ != null && Tapped(Layers.CookingLockIcon))
            CallApi.SetFoodFavorite(food_.UID, !food_.Favorite, InfoWindowUpdate);
        else if (Tapped(Layers.CookingEquipButton)) OpenWearers();
        else if (Tapped(Layers.CookingListPlusButton)) Extend();
        else if (Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
        else if (scroll_.Tap) Show((scroll_.Select as FoodPlateElement)?.Food);
    }

    protected override void InfoWindowUpdate()
    {
        food_?.NewFlagDown();
        ae_[Layers.ListCountNum].String = UserData.Foods.Count.ToString();
        ae_[Layers.ListMaxNum].String = UserData.Foods.HolderMax.ToString();
        ae_[Layers.CookingName].String = food_?.Name ?? MasterData.TextSystem[Text.FOOD_MENU_SELECT_FOOD];
        ae_[Layers.CookingLevel].String = food_?.Lv.ToString() ?? MasterData.TextSystem[Text.COMMON_EMPTY];
        icon_.Show(food_ == null ? [] : [food_.UID]);
        ShowLock(Layers.CookingLockIcon, food_);
        stats_.Show(food_ == null ? null : FourStats.Of(food_.Mst, food_.Lv));
        skills_.Show(food_);
        ae_.SetVisible(buttons_, food_ != null);
        // The plates show the marks too: new, favourite, worn.
        scroll_.ApplyData();
    }

    void ListSetup()
    {
        var sort = SortUtil.GetData(SortList);
        var param = SortUtil.GetIconParam(sort.SortType);
        scroll_.SetData(
            SortUtil.FoodSort(sort).Select(food => new FoodPlateElement(food.UID) { IconParam = param }), [SelectUID]);
        ae_[Layers.SortButtonText].String = SortUtil.GetSortText(sort.SortType);
        ae_[Layers.NoIconListText].Visible = scroll_.IsEmpty;
    }

    void Show(FoodData? food)
    {
        food_ = food;
        InfoWindowUpdate();
    }

    /// <summary>
    /// It is meant that a sort empties the panel, and marks the plate of <see cref="SelectUID"/> all the same.
    /// </summary>
    void OnSorted()
    {
        ListSetup();
        Show(null);
    }

    void OpenFusion()
    {
        SelectUID = food_!.UID;
        ChangeSubScene(Home.SubScene.FoodsMix);
    }

    void OpenWearers()
    {
        var picker = DialogCharaEquipSelect.Instance;
        picker.FoodUID = food_!.UID;
        DialogCharaEquipSelect.StaticOpen(() =>
        {
            if (picker.Cancel) return;
            if (picker.CharaUID > 0) FoodEquip.Start(UserData.Chara[picker.CharaUID], food_, InfoWindowUpdate);
            else if (food_!.IsEquip) FoodEquip.Start(UserData.Chara[food_.EquipCUID], null, InfoWindowUpdate);
        });
    }
}

using Layers = AeId.CookingDetail;

/// <summary>The popup of a dish, held or not: what it adds, its skills and its tags.</summary>
public sealed class FoodDetail : DetailPopup<FoodDetail>
{
    static readonly (int Plate, int Name)[] Tags =
    [
        (Layers.TagPlate1, Layers.TagName1), (Layers.TagPlate2, Layers.TagName2),
        (Layers.TagPlate3, Layers.TagName3), (Layers.TagPlate4, Layers.TagName4),
    ];

    FoodSkillRows skills_;

    public long UID { get; set; } = -1;

    public int FoodID { get; set; } = -1;

    public int FoodLv { get; set; } = -1;

    protected override (Id.Ae, int) Frame => (Id.Ae.CookingDetail, Layers.CloseButton);

    protected override (Id.Ae, int)? Icon => (Id.Ae.MaterialIconSmall192, Layers.CookingIcon192);

    public static void OpenDetail(long uid, Action? OnEnd, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.UID = uid;
        StaticOpen(OnEnd, layer);
    }

    public static void OpenDetail(int id, Action? OnEnd, int lv, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.FoodID = id;
        Instance.FoodLv = lv;
        StaticOpen(OnEnd, layer);
    }

    public override void Init()
    {
        base.Init();
        skills_ = new(ae_, atlas_, FoodSkillRows.Kitchen);
    }

    public override void Clear()
    {
        base.Clear();
        UID = -1;
    }

    protected override void Fill()
    {
        if (UID > 0)
        {
            IconUtil.SetFoodsIcon(icon_ae_!, icon_atlas_, UID);
            Describe(UserData.Foods[UID], UserData.Foods[UID].Lv);
        }
        else if (FoodID > 0)
        {
            IconUtil.SetFoodsIcon(icon_ae_!, icon_atlas_, FoodID);
            // Only the values follow the level that was asked for: the skills are those of a new dish.
            Describe(new FoodData(FoodID), Math.Max(FoodLv, 1));
        }
    }

    protected override void UpdateButtons() => skills_.Update();

    void Describe(FoodData food, int level)
    {
        var bonus = FourStats.Of(food.Mst, level);
        ae_[Layers.CookingNameText].String = food.Mst.name;
        ae_[Layers.CookingText].String = food.Mst.text;
        ae_[Layers.CookingLv].String = level.ToString();
        for (var i = 0; i < FourStats.Count; i++) ae_[StatLines.Numbers[i]].String = bonus[i].ToString();
        for (var i = 0; i < Tags.Length; i++) ShowTag(Tags[i].Plate, Tags[i].Name, food.Mst.Tag(i));
        skills_.Show(food);
    }
}

using Layers = AeId.CookingDetail;

/// <summary>The popup of a dish, held or not: what it adds, its skills and its tags.</summary>
public sealed class FoodDetail : DetailPopup<FoodDetail>
{
    /// <summary>The layers of one skill's row.</summary>
    readonly record struct SkillRow(int Plate, int Release, int Level, int Name, int GrayName, int Mark, int Tap);

    static readonly SkillRow[] SkillRows =
    [
        new(Layers.CookingSkillPlate1, Layers.ReleaseText1, Layers.ReleaseLevel1, Layers.CookingSkillName1,
            Layers.CookingSkillNameGray01, Layers.DetailsIcon1, Layers.CookingSkillTapArea1),
        new(Layers.CookingSkillPlate2, Layers.ReleaseText2, Layers.ReleaseLevel2, Layers.CookingSkillName2,
            Layers.CookingSkillNameGray02, Layers.DetailsIcon2, Layers.CookingSkillTapArea2),
        new(Layers.CookingSkillPlate3, Layers.ReleaseText3, Layers.ReleaseLevel3, Layers.CookingSkillName3,
            Layers.CookingSkillNameGray03, Layers.DetailsIcon3, Layers.CookingSkillTapArea3),
    ];

    static readonly (int Plate, int Name)[] Tags =
    [
        (Layers.TagPlate1, Layers.TagName1), (Layers.TagPlate2, Layers.TagName2),
        (Layers.TagPlate3, Layers.TagName3), (Layers.TagPlate4, Layers.TagName4),
    ];

    /// <summary>The dish whose skills show; one of level 1 when none is held.</summary>
    FoodData? food_;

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

    public override void Clear()
    {
        base.Clear();
        UID = -1;
        food_ = null;
    }

    protected override void Fill()
    {
        if (UID > 0) ShowHeld();
        else if (FoodID > 0) ShowRecipe();
        else return;

        ae_[Layers.CookingNameText].String = food_.Mst.name;
        ae_[Layers.CookingText].String = food_.Mst.text;
        for (var i = 0; i < SkillRows.Length; i++) ShowSkill(i);
        for (var i = 0; i < Tags.Length; i++) ShowTag(Tags[i].Plate, Tags[i].Name, food_.Mst.Tag(i));
    }

    protected override void UpdateButtons()
    {
        for (var i = 0; i < SkillRows.Length; i++)
        {
            if (food_?.Skill(i) is not { } skill || !Tapped(SkillRows[i].Tap)) continue;
            step_ = eStep.None;
            GenericSkillDetail.OpenDetail(skill.id, 1, () => step_ = eStep.Main);
            return;
        }
    }

    void ShowHeld()
    {
        food_ = UserData.Foods[UID];
        IconUtil.SetFoodsIcon(icon_ae_, icon_atlas_, UID);
        ShowValues(food_.Lv, food_.DispStr, food_.DispVit, food_.DispTec, food_.DispMen);
    }

    void ShowRecipe()
    {
        const int Nobody = -1;
        food_ = new FoodData(FoodID);
        IconUtil.SetFoodsIcon(icon_ae_, icon_atlas_, FoodID);
        var row = food_.Mst;
        var lv = Math.Max(FoodLv, 1);
        ShowValues(lv, row.Str(lv, Nobody), row.Vit(lv, Nobody), row.Tec(lv, Nobody), row.Men(lv, Nobody));
    }

    void ShowValues(int level, int strength, int vitality, int technic, int mental)
    {
        ae_[Layers.CookingLv].String = level.ToString();
        ae_[Layers.StrengthNum].String = strength.ToString();
        ae_[Layers.VitalityNum].String = vitality.ToString();
        ae_[Layers.TechnicNum].String = technic.ToString();
        ae_[Layers.MentalNum].String = mental.ToString();
    }

    /// <summary>A skill that the dish's level has not opened yet shows grey.</summary>
    void ShowSkill(int index)
    {
        var row = SkillRows[index];
        var skill = food_.Skill(index);
        ae_[row.Plate].Visible = ae_[row.Release].Visible = ae_[row.Mark].Visible = ae_[row.Tap].Active = skill != null;
        ae_[row.Name].String = ae_[row.GrayName].String = ae_[row.Level].String = "";
        if (skill == null) return;
        ae_[food_.GetEnableSkill(index) ? row.Name : row.GrayName].String = skill.name;
        ae_[row.Level].String = food_.SkillOpenRank(index).ToString();
    }
}

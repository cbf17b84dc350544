using Network;

/// <summary>A dish: raises the four stats of the character that wears it and lends it up to three skills.</summary>
public sealed class FoodData : HoldDataBase, IMarked, IUpdated<Api.CommonFoodResultData>
{
    public const int FOOD_SKILL_NUM = 3;

    public FoodData(Api.CommonFoodResultData record)
    {
        SetData(record);
        Favorite = record.fav;
    }

    public FoodData(FoodData other)
    {
        UID = other.UID;
        FoodId = other.FoodId;
        Lv = other.Lv;
        Exp = other.Exp;
        EquipCUID = other.EquipCUID;
        IsNew = other.IsNew;
        Favorite = other.Favorite;
    }

    /// <summary>A preview of a dish that nobody holds.</summary>
    public FoodData(int food_id)
    {
        UID = -1;
        FoodId = food_id;
        Lv = 1;
        EquipCUID = -1;
    }

    public long UID { get; set; }
    public int FoodId { get; set; }
    public int Lv { get; set; }
    public int Exp { get; set; }

    /// <summary>The character that wears it, 0 or less for none.</summary>
    public long EquipCUID { get; set; }

    public bool IsNew { get; set; }
    public bool Favorite { get; set; }

    /// <summary>The favourite mark stays: it changes with its own request only.</summary>
    public void SetData(Api.CommonFoodResultData record)
    {
        UID = record.uid;
        FoodId = record.fid;
        Lv = record.lv;
        Exp = record.exp;
        EquipCUID = record.ecuid;
        IsNew = record.isnew;
    }

    public MasterFoods.Items Mst => MasterData.Foods[FoodId];
    public string Name => Mst.name;
    public bool IsEquip => EquipCUID > 0;

    /// <summary>The master id of the character that wears it, or -1.</summary>
    public int EquipCharaId => UserData.Chara?.GetAllowNull(EquipCUID)?.CharaId ?? -1;

    public bool IsLvCap => Lv == Mst.lv_max;

    /// <summary>What it does for the character that wears it.</summary>
    public int Str => Mst.Str(Lv, EquipCharaId);
    public int Vit => Mst.Vit(Lv, EquipCharaId);
    public int Tec => Mst.Tec(Lv, EquipCharaId);
    public int Men => Mst.Men(Lv, EquipCharaId);

    /// <summary>What it does for anybody.</summary>
    public int DispStr => Mst.Str(Lv, -1);
    public int DispVit => Mst.Vit(Lv, -1);
    public int DispTec => Mst.Tec(Lv, -1);
    public int DispMen => Mst.Men(Lv, -1);

    /// <summary>What it would add to the character's totals.</summary>
    public int EquipStr(int chara_id) => GameCalc.FoodAdd(Mst.Str(Lv, chara_id));
    public int EquipVit(int chara_id) => GameCalc.FoodAdd(Mst.Vit(Lv, chara_id));
    public int EquipTec(int chara_id) => GameCalc.FoodAdd(Mst.Tec(Lv, chara_id));
    public int EquipMen(int chara_id) => GameCalc.FoodAdd(Mst.Men(Lv, chara_id));

    /// <summary>Skill 1 to 3 for index 0 to 2, or null.</summary>
    public MasterGenericSkill.Items? Skill(int index) =>
        IsSkill(index) && MasterData.GenericSkill.ContainsKey(Mst.SkillId(index))
            ? MasterData.GenericSkill[Mst.SkillId(index)]
            : null;

    /// <summary>The level that opens the skill.</summary>
    public int SkillOpenRank(int index) => IsSkill(index) ? Mst.OpenRank(index) : 0;

    /// <summary>Whether an open skill of the same slot has taken its place.</summary>
    public bool CheckOverlap(int index)
    {
        for (var other = 0; other < FOOD_SKILL_NUM; other++)
            if (other != index
                && Mst.Slot(other) == Mst.Slot(index)
                && Mst.OpenRank(other) > SkillOpenRank(index)
                && Lv >= Mst.OpenRank(other))
                return true;
        return false;
    }

    public bool GetEnableSkill(int index) => IsSkill(index) && Lv >= Mst.OpenRank(index) && !CheckOverlap(index);

    public int GetEnableSkillId(int index) => GetEnableSkill(index) ? Mst.SkillId(index) : 0;

    /// <summary>The skill that it lends in a slot of the character: the last open one, or null.</summary>
    public MasterGenericSkill.Items? SkillSlot(int slot)
    {
        for (var index = FOOD_SKILL_NUM - 1; index >= 0; index--)
            if (Mst.Slot(index) == slot && Lv >= Mst.OpenRank(index) && Skill(index) is { } skill) return skill;
        return null;
    }

    public string SkillName1 => SkillName(0);
    public string SkillName2 => SkillName(1);
    public string SkillName3 => SkillName(2);

    string SkillName(int index) => Mst.SkillId(index) <= 0 ? "" : MasterData.GenericSkill[Mst.SkillId(index)].name;

    public string SkillOpenRankText(int index) =>
        IsSkill(index) && Mst.SkillId(index) >= 1 ? Mst.OpenRank(index).ToString() : "";

    static bool IsSkill(int index) => index is >= 0 and < FOOD_SKILL_NUM;

    /// <summary>Whether the two share a tag; a fused dish then gives more.</summary>
    public bool CheckTagMatch(FoodData other) => Mst.CheckTagMatch(other.Mst);

    /// <summary>Only characters call this: both sides of the link change together.</summary>
    public void EquipUpdate(long chara_uid)
    {
        EquipCUID = chara_uid;
        IsNew = false;
    }

    public void NewFlagDown()
    {
        UserData.Foods.NewFlagDownSet(UID);
        IsNew = false;
    }
}

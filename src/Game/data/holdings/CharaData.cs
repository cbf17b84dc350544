using Network;

/// <summary>A character: what the server tells of it, and everything that follows from the master tables.</summary>
public sealed class CharaData : HoldDataBase, IMarked, IUpdated<Api.CommonCharaResultData>
{
    /// <summary>A preview of a character that nobody holds.</summary>
    public CharaData(int chara_id)
    {
        CharaId = chara_id;
        Lv = 1;
        UniqueSkillLv = 1;
        Element = Mst.element != 0 ? (int)Mst.element : -1;
        GeneralSkillId = [-1, -1, -1, -1];
        GeneralSkillLv = [-1, -1, -1, -1];
        FoodUID = -1;
    }

    public CharaData(CharaData other)
    {
        UID = other.UID;
        CharaId = other.CharaId;
        Lv = other.Lv;
        Exp = other.Exp;
        Rank = other.Rank;
        Element = other.Element;
        IdvStr = other.IdvStr;
        IdvVit = other.IdvVit;
        IdvTec = other.IdvTec;
        IdvMen = other.IdvMen;
        UniqueSkillLv = other.UniqueSkillLv;
        DeckNumber = other.DeckNumber;
        Skin = other.Skin;
        FoodUID = other.FoodUID;
        Favorite = other.Favorite;
        IsNew = other.IsNew;
        GeneralSkillId = [.. other.GeneralSkillId];
        GeneralSkillLv = [.. other.GeneralSkillLv];
    }

    public CharaData(Api.CommonCharaResultData record) => SetData(record);

    public override CharaData Clone() => new(this);

    public long UID { get; set; }
    public int CharaId { get; set; }
    public int Lv { get; set; }
    public int Exp { get; set; }
    public int Rank { get; set; }
    public int UniqueSkillLv { get; set; }

    /// <summary>The first team that has it, -1 for none; follows from the teams.</summary>
    public int DeckNumber { get; set; } = -1;

    public int Element { get; set; }
    public int IdvStr { get; set; }
    public int IdvVit { get; set; }
    public int IdvTec { get; set; }
    public int IdvMen { get; set; }
    public int Skin { get; set; } = 1;

    /// <summary>The dish it wears, 0 or -1 for none; follows from the dishes.</summary>
    public long FoodUID { get; set; }

    public bool Favorite { get; set; }
    public bool IsNew { get; set; }

    /// <summary>Four generic skills, 0 or less for an empty slot.</summary>
    public int[] GeneralSkillId { get; } = new int[4];

    public int[] GeneralSkillLv { get; } = new int[4];

    /// <summary>Team and dish stay: the record doesn't know them.</summary>
    public void SetData(Api.CommonCharaResultData record)
    {
        UID = record.uid;
        CharaId = record.cid;
        Lv = record.lv;
        Exp = record.exp;
        Rank = record.rank;
        Element = record.elm;
        IdvStr = record.str;
        IdvVit = record.vit;
        IdvTec = record.tec;
        IdvMen = record.men;
        UniqueSkillLv = record.usl;
        GeneralSkillId[0] = record.gs1;
        GeneralSkillId[1] = record.gs2;
        GeneralSkillId[2] = record.gs3;
        GeneralSkillId[3] = record.gs4;
        GeneralSkillLv[0] = record.gsl1;
        GeneralSkillLv[1] = record.gsl2;
        GeneralSkillLv[2] = record.gsl3;
        GeneralSkillLv[3] = record.gsl4;
        Skin = record.skin;
        Favorite = record.fav;
        IsNew = record.isnew;
    }

    public void SetRank(int rank) => Rank = rank;
    public void SetFood(long food_uid) => FoodUID = food_uid;

    public MasterChara.Items Mst => MasterData.Chara[CharaId];
    public MasterCharaRank.Items MstRank => MasterData.CharaRank[Rank];

    /// <summary>The rank as the player sees it.</summary>
    public int DispRank => Rank - 1;

    public string Name =>
        DispRank <= 0
            ? Mst.name
            : Mst.name + MasterData.TextSystem.Format(Id.SYSTEM_TEXT.CHARA_DISP_RANK_TEXT, DispRank);

    public int Capacity => Mst.battle_capacity;
    public float AttackSpeed => Mst.attack_speed;
    public Id.RANGE_TYPE Range => Mst.range_type;
    public int ActionId => Mst.action;
    public int EffectAtk => MasterData.Action[ActionId].effect_attack;
    public int EffectHit => MasterData.Action[ActionId].effect_hit;
    public int EffectBullet => MasterData.Action[ActionId].effect_bullet;
    public int UniqueSkillRate => Mst.unique_skill_rate;
    public int UniqueSkillId => MstRank.unique_skill == 1 ? Mst.unique_skill_1 : Mst.unique_skill_2;
    public MasterUniqueSkill.Items UniqueSkill => MasterData.UniqueSkill[UniqueSkillId];

    /// <summary>Generic skill slots that the rank opens.</summary>
    public int Slot => MstRank.slot;

    public bool IsEvolution => MstRank.appearance == 2;
    public bool IsMix => Mst.is_brand == Id.CHARA_TYPE.MIX;
    public bool IsLvCap => Lv == MasterData.Constants[Id.CONSTANTS.CHARA_LEVEL_MAX];
    public bool IsRankMax => Rank == Mst.max_rank;
    public bool IsTeams => DeckNumber >= 0;

    /// <summary>It may be fused away or sold.</summary>
    public bool CanSpend => !Favorite && !IsTeams;

    public int IdvSum => IdvStr + IdvVit + IdvTec + IdvMen;
    public Id.RARITY IdvRarity => MasterData.IdvValue.CheckRarity(IdvSum);

    /// <summary>Asset names of its figures.</summary>
    public string HomePrefab => Figure(ResourcePath.CharaToHomePrefab);
    public string BoardPrefab => Figure(ResourcePath.CharaToBoardPrefab);

    public int Str => GameCalc.LvParam(Mst.strength_0, Mst.strength_100, IdvStr, Lv, 100, Rank);
    public int Vit => GameCalc.LvParam(Mst.vitality_0, Mst.vitality_100, IdvVit, Lv, 100, Rank);
    public int Tec => GameCalc.LvParam(Mst.technic_0, Mst.technic_100, IdvTec, Lv, 100, Rank);
    public int Men => GameCalc.LvParam(Mst.mental_0, Mst.mental_100, IdvMen, Lv, 100, Rank);

    /// <summary>The dish it wears, or null.</summary>
    public FoodData? Food => UserData.Foods?.GetAllowNull(FoodUID);

    public int FoodStr => Food?.Str ?? 0;
    public int FoodVit => Food?.Vit ?? 0;
    public int FoodTec => Food?.Tec ?? 0;
    public int FoodMen => Food?.Men ?? 0;

    public int TotalStr => Str + GameCalc.FoodAdd(FoodStr);
    public int TotalVit => Vit + GameCalc.FoodAdd(FoodVit);
    public int TotalTec => Tec + GameCalc.FoodAdd(FoodTec);
    public int TotalMen => Men + GameCalc.FoodAdd(FoodMen);

    public int Hp => GameCalc.CalcHP(TotalVit, TotalStr);
    public int Atk => GameCalc.CalcAtk(TotalStr, TotalTec);
    public int SkillPower => GameCalc.CalcSkillPower(TotalTec, TotalMen);
    public int Def => GameCalc.CalcDef(TotalMen, TotalVit);
    public int CombatPower => GameCalc.CombatPowerChara(this);

    /// <summary>Sake power that placing it in battle takes.</summary>
    public int SummonCost =>
        (int)MathF.Floor(MasterData.ConstantsFloat[Id.CONSTANTS_FLOAT.CHARA_SUMMON_COEFFICIENT] * CombatPower);

    /// <summary>Experience that it gives when it is fused into a character of that element.</summary>
    public int MixExp(int element) => GameCalc.CalcCharaMixExp(CharaId, Lv, Rank, IdvRarity, element == Element);

    /// <summary>The level of that generic skill, or -1.</summary>
    public int CheckGenericSkill(int id)
    {
        var slot = Array.IndexOf(GeneralSkillId, id);
        return slot < 0 ? -1 : GeneralSkillLv[slot];
    }

    public int GetGenericSkillCount() => GeneralSkillId.Count(id => id > 0);

    /// <summary>Call it after the teams have changed.</summary>
    public void UpdateDeckNumber()
    {
        DeckNumber = UserData.Deck.GetNumberWith(deck => deck.ContainsChara(UID));
        if (IsTeams) IsNew = false;
    }

    /// <summary>Call it after the dishes have been fetched: only they say who wears them.</summary>
    public void UpdateFoodUID() => FoodUID = UserData.Foods.GetWornBy(UID)?.UID ?? 0;

    /// <summary>Puts on a dish, whoever wore it before; call it when the server has agreed.</summary>
    public void FoodsEquip(long food_uid)
    {
        var food = UserData.Foods[food_uid];
        if (food.EquipCUID > 0)
        {
            UserData.Chara.GetAllowNull(food.EquipCUID)?.SetFood(0);
            food.EquipUpdate(0);
        }
        FoodsRemove();
        food.EquipUpdate(UID);
        FoodUID = food_uid;
    }

    public void FoodsRemove()
    {
        Food?.EquipUpdate(0);
        FoodUID = 0;
    }

    public void NewFlagDown()
    {
        UserData.Chara.NewFlagDownSet(UID);
        IsNew = false;
    }

    /// <summary>
    /// The first look stands in for one without a figure, and the first friend for one who has none: a screen would
    /// wait for ever.
    /// </summary>
    string Figure(Func<int, int, string> name)
    {
        string[] names = [name(CharaId, Skin), name(CharaId, 1), name(1001, 1)];
        return Array.Find(names, static one => Qvam.Loader.GetPrefabId(one) >= 0) ?? names[0];
    }
}

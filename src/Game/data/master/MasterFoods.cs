/// <summary>Dishes: cooked by the player, worn by characters.</summary>
public sealed class MasterFoods : MasterBase<MasterFoods.Items>
{
    protected override Items[] Master => MasterData.Datas.Foods;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id, sort_id;
        public Id.RARITY rarity;
        public string text = "";
        public int icon;
        public Id.FOOD_STATUS_TYPE status_type_1;
        public int status1_0, status1_100; // at level 0 and at lv_max
        public Id.FOOD_STATUS_TYPE status_type_2;
        public int lv_max;
        public int status2_0, status2_100; // at level 0 and at lv_max
        public int skill_1; // MasterGenericSkill id; none without such a row
        public int open_rank_1; // dish level that opens it
        public int skill_2, open_rank_2, skill_3, open_rank_3;
        public int slot_1, slot_2, slot_3; // open skills of one slot replace each other
        public int tag_1, tag_2, tag_3, tag_4; // MasterSakeTags ids, 0 for none
        public int exp; // given as a fusion material
        public int make_credit, sell_credit;
        public int recipe; // MasterItem id that unlocks cooking it
        // 0 or less: no ingredient
        public int material_id_1, material_count_1, material_id_2, material_count_2, material_id_3, material_count_3,
            material_id_4, material_count_4;

        public int MasterId => id;

        /// <summary>What the dish adds to the status at that level, for anybody.</summary>
        public int GetStatus(Id.FOOD_STATUS_TYPE type, int lv)
        {
            int Line(Id.FOOD_STATUS_TYPE line, int from, int to) =>
                line == type || line == Id.FOOD_STATUS_TYPE.ALL ? GameCalc.LvParam(from, to, lv, lv_max) : 0;
            return Line(status_type_1, status1_0, status1_100) + Line(status_type_2, status2_0, status2_100);
        }

        public int Str(int lv, int chara_id) => For(chara_id, Id.FOOD_STATUS_TYPE.STRENGTH, lv);
        public int Vit(int lv, int chara_id) => For(chara_id, Id.FOOD_STATUS_TYPE.VITALITY, lv);
        public int Tec(int lv, int chara_id) => For(chara_id, Id.FOOD_STATUS_TYPE.TECHNIC, lv);
        public int Men(int lv, int chara_id) => For(chara_id, Id.FOOD_STATUS_TYPE.MENTAL, lv);

        int For(int chara_id, Id.FOOD_STATUS_TYPE type, int lv) =>
            (int)MathF.Floor(CheckFavorite(chara_id) * GetStatus(type, lv));

        /// <summary>The factor by which the dish does more for this character; 1 for no character (-1).</summary>
        public float CheckFavorite(int chara_id)
        {
            if (!MasterData.Chara.ContainsKey(chara_id)) return 1f;
            if (IsFavorite(chara_id)) return MasterData.ConstantsFloat[Id.CONSTANTS_FLOAT.FAVORITE_FOODS_MAG];
            var factor = 1f;
            foreach (var set in MasterData.CharaTagSet.Values)
                if (Matches(set, MasterData.Chara[chara_id])) factor = MathF.Max(factor, set.status_mag);
            return factor;
        }

        public bool IsFavorite(int chara_id) => MasterData.Chara.Find(chara_id)?.fav_foods == id;

        public bool IsTagMatch(int chara_id)
        {
            if (!MasterData.Chara.ContainsKey(chara_id)) return false;
            foreach (var set in MasterData.CharaTagSet.Values)
                if (Matches(set, MasterData.Chara[chara_id])) return true;
            return false;
        }

        bool Matches(MasterCharaTagSet.Items set, MasterChara.Items chara) =>
            chara.CheckTag(set.chara_tag) && CheckTag(set.food_tag);

        public bool CheckTag(int tag) => tag != 0 && (tag == tag_1 || tag == tag_2 || tag == tag_3 || tag == tag_4);

        /// <summary>Whether this dish carries one of the other's tags.</summary>
        public bool CheckTagMatch(Items other)
        {
            for (var i = 0; i < 4; i++) if (Tag(i) > 0 && other.CheckTag(Tag(i))) return true;
            return false;
        }

        public int SkillId(int index) => index switch { 0 => skill_1, 1 => skill_2, 2 => skill_3, _ => -1 };
        public int OpenRank(int index) =>
            index switch { 0 => open_rank_1, 1 => open_rank_2, 2 => open_rank_3, _ => -1 };
        public int Slot(int index) => index switch { 0 => slot_1, 1 => slot_2, 2 => slot_3, _ => -1 };
        public int Tag(int index) => index switch { 0 => tag_1, 1 => tag_2, 2 => tag_3, 3 => tag_4, _ => -1 };

        /// <summary>The ingredients that cooking it takes.</summary>
        public IEnumerable<(int id, int count)> Ingredients() =>
            Enumerable.Range(0, 4).Select(Ingredient).Where(material => material.id > 0);

        /// <summary>One of the four slots; an id of 0 or less is an empty one.</summary>
        public (int id, int count) Ingredient(int index) => index switch
        {
            0 => (material_id_1, material_count_1),
            1 => (material_id_2, material_count_2),
            2 => (material_id_3, material_count_3),
            _ => (material_id_4, material_count_4),
        };

        /// <summary>Whether the player can cook it now.</summary>
        public bool CanCreate => CheckCreate(UserData.Player.Credit, UserData.Material.CheckHave);

        /// <summary>
        /// Whether somebody with that credit and those materials can cook it; the recipe is not asked for.
        /// </summary>
        public bool CheckCreate(int credit, Func<int, int, bool> have_material) =>
            credit >= make_credit && Ingredients().All(material => have_material(material.id, material.count));
    }
}

/// <summary>Characters.</summary>
public sealed class MasterChara : MasterBase<MasterChara.Items>
{
    protected override Items[] Master => MasterData.Datas.Chara;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id, sort_id;
        public Id.CHARA_TYPE is_brand; // BRAND offers its web link, MIX comes from fusion only
        public int max_rank;
        // both ends of the level curve
        public int strength_0, strength_100, vitality_0, vitality_100, technic_0, technic_100, mental_0, mental_100;
        public int unique_skill_1; // while the rank row says 1
        public int unique_skill_2; // at every other rank
        public int unique_skill_rate; // chance in percent
        public Id.ELEMENT element;
        public int battle_capacity; // enemies it holds back in its cell
        public float attack_speed;
        public Id.RANGE_TYPE range_type;
        public int action, home_pos_x;
        public Id.Atlas status_banner;
        public int tag_1, tag_2, tag_3, tag_4, tag_5, tag_6, tag_7, tag_8; // MasterSakeTags ids, 0 for none
        public int fav_foods, base_exp, sell_money;
        public string gender = "", voice_actor = "", illustrator = "";
        public string ec_url = ""; // web page of a BRAND character
        public float result_spine_scale, battle_spine_scale, home_spine_scale, home_spine_offset_x;
        public float home_spine_offset_y, detail_spine_offset_x, detail_spine_offset_y, detail_spine_scale;
        public float result_home_spine_offset_x, result_home_spine_offset_y, result_home_spine_scale;
        public float rankup_spine_offset_x, rankup_spine_offset_y, rankup_spine_scale, rankup_pf_spine_offset_x;
        public float rankup_pf_spine_offset_y, rankup_pf_spine_scale, team_spine_offset_x, team_spine_offset_y;
        public float team_spine_scale, sm_top_spine_offset_x, sm_top_spine_offset_y, sm_top_spine_scale;
        public float sm_result_spine_offset_x, sm_result_spine_offset_y, sm_result_spine_scale, arms_spine_offset_x;
        public float arms_spine_offset_y, arms_spine_scale, ev_spine_offset_x, ev_spine_offset_y, ev_spine_scale;

        public int MasterId => id;

        /// <summary>Tag 1 to 8 for index 0 to 7, else 0.</summary>
        public int Tag(int index) => index switch
        {
            0 => tag_1,
            1 => tag_2,
            2 => tag_3,
            3 => tag_4,
            4 => tag_5,
            5 => tag_6,
            6 => tag_7,
            7 => tag_8,
            _ => 0,
        };

        public bool CheckTag(int tag)
        {
            if (tag == 0) return false;
            for (var i = 0; i < 8; i++) if (Tag(i) == tag) return true;
            return false;
        }
    }
}

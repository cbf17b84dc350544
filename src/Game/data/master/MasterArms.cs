/// <summary>
/// Arms of the leader. Power, cool time, use count and extra grow on their own: columns tell the value at level 0 and
/// at the highest one.
/// </summary>
public sealed class MasterArms : MasterBase<MasterArms.Items>
{
    protected override Items[] Master => MasterData.Datas.Arms;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id, sort_id, lv;
        public string text = "", text2 = "", upgrade_text = "";
        public int icon;
        public Id.ARMS_SKILL_TYPE skill_type;
        public Id.RANGE_TYPE range_type;
        public Id.SKILL_TARGET_TYPE target;
        public int action;
        public Id.SKILL_TYPE opt1;
        public int param1;
        public Id.SKILL_TYPE opt2;
        public int param2;
        public float power_0, power_9; // at level 0 and at power_lv
        public int power_lv, power_grow; // highest level; type of its MasterExpArms rows
        public int cooltime_0, cooltime_9, cooltime_lv, cooltime_grow; // seconds; levels as above
        public int use_count_0, use_count_9, use_count_lv, use_count_grow;
        public float extra_0, extra_9;
        public int extra_lv, extra_grow;

        public int MasterId => id;
    }
}

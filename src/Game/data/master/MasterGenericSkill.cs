/// <summary>Generic skills, carried by foods, cards and enemies.</summary>
public sealed class MasterGenericSkill : MasterBase<MasterGenericSkill.Items>
{
    protected override Items[] Master => MasterData.Datas.GenericSkill;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "", text = "";
        public int rarity, max_lv;
        public Id.CONDITION_TYPE cond; // the battle event that triggers it
        public int cond_opt1;
        public Id.SKILL_TARGET_TYPE target;
        public Id.RANGE_TYPE range_type;
        public Id.SKILL_TYPE opt1;
        public int param1; // MasterBuff id when opt1 is BUFF
        public Id.SKILL_TYPE opt2;
        public int param2;

        public int MasterId => id;
    }
}

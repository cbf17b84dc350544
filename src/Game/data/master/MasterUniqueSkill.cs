/// <summary>Unique skills of characters and enemies.</summary>
public sealed class MasterUniqueSkill : MasterBase<MasterUniqueSkill.Items>
{
    protected override Items[] Master => MasterData.Datas.UniqueSkill;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public string text = ""; // format text; see the skill texts for {0} to {8}
        public int max_lv;
        public Id.RANGE_TYPE range_type;
        public int action;
        public Id.SKILL_TYPE opt1;
        public Id.SKILL_TARGET_TYPE target1;
        public int param1; // MasterBuff id when opt1 is BUFF
        public Id.SKILL_TYPE opt2;
        public Id.SKILL_TARGET_TYPE target2;
        public int param2;
        public Id.SKILL_TYPE opt3;
        public Id.SKILL_TARGET_TYPE target3;
        public int param3;

        public int MasterId => id;
    }
}

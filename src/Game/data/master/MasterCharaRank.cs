/// <summary>Ranks; the rank is the id.</summary>
public sealed class MasterCharaRank : MasterBase<MasterCharaRank.Items>
{
    protected override Items[] Master => MasterData.Datas.CharaRank;

    /// <summary>The first rank with that many open generic skill slots, or -1.</summary>
    public int GetSkillOpenRank(int slot)
    {
        foreach (var row in ById) if (row.slot == slot) return row.id;
        return -1;
    }

    public sealed class Items : IMasterItem
    {
        public int id; // the rank
        public int appearance; // 2: the evolved look
        public float coefficient; // multiplies the level curve
        public int unique_skill; // 1: unique_skill_1 of the character, else unique_skill_2
        public int slot; // open generic skill slots
        public float exp_magnification, sell_magnification;
        public int sell_material_num;

        public int MasterId => id;
    }
}

/// <summary>Per-level values of generic skills.</summary>
public sealed class MasterGenericSkillParam : MasterBase<MasterGenericSkillParam.Items>
{
    protected override Items[] Master => MasterData.Datas.GenericSkillParam;

    public Items? this[int generic_id, int lv] =>
        First((generic_id, lv), static (row, key) => (row.generic_id, row.lv) == key);

    public bool CheckExist(int generic_id, int lv) => this[generic_id, lv] != null;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int generic_id, lv;
        public int opt1, opt2; // values shown in the description
        public float mag1, mag2; // multiply the buff values

        public int MasterId => id;
    }
}

/// <summary>Per-level values of unique skills.</summary>
public sealed class MasterUniqueSkillParam : MasterBase<MasterUniqueSkillParam.Items>
{
    protected override Items[] Master => MasterData.Datas.UniqueSkillParam;

    public Items? this[int unique_id, int lv] =>
        First((unique_id, lv), static (row, key) => (row.unique_id, row.lv) == key);

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int unique_id, lv;
        public float cool_time, mag1, mag2, mag3;

        public int MasterId => id;
    }
}

/// <summary>Flags that open areas or the review request.</summary>
public sealed class MasterFlag : MasterBase<MasterFlag.Items>
{
    protected override Items[] Master => MasterData.Datas.Flags;

    /// <summary>The flag that clearing the quest opens an area with, or -1.</summary>
    public int CheckAreaOpen(int quest_id) =>
        First(quest_id, static (row, quest) => row.type == Id.FLAG_TYPES.AREA_OPEN && row.param_1 == quest)?.id ?? -1;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id;
        public Id.FLAG_TYPES type;
        public int param_1; // quest id
        public int parma_2; // spelled so in the file

        public int MasterId => id;
    }
}

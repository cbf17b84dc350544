/// <summary>Part slots of the buildings.</summary>
public sealed class MasterBuildingSets : MasterBase<MasterBuildingSets.Items>
{
    protected override Items[] Master => MasterData.Datas.BuildingSets;

    /// <summary>
    /// Scans the rows in file order for the first with this pair, or null; the key travels as an
    /// argument so that the static lambda captures nothing.
    /// </summary>
    public Items? this[int bid, int slot] => First((bid, slot), static (row, key) => (row.building_id, row.slot) == key);

    public sealed class Items : IMasterItem
    {
        public int id, building_id, slot;
        public Id.BUILDING_TYPE type;
        public int default_parts;

        public int MasterId => id;
    }
}

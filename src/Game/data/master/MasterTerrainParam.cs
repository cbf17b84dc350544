/// <summary>Effect of a terrain kind on units of an element.</summary>
public sealed class MasterTerrainParam : MasterBase<MasterTerrainParam.Items>
{
    protected override Items[] Master => MasterData.Datas.TerrainParam;

    public sealed class Items : IMasterItem
    {
        public int id;
        public int type; // MasterTerrainType id
        public Id.ELEMENT elm;
        public float param; // added to the unit's terrain factor

        public int MasterId => id;
    }
}

/// <summary>Terrain kinds.</summary>
public sealed class MasterTerrainType : MasterBase<MasterTerrainType.Items>
{
    protected override Items[] Master => MasterData.Datas.TerrainType;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id;
        public Id.Prefab prefab;

        public int MasterId => id;
    }
}

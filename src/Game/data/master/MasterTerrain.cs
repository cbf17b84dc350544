/// <summary>Terrain layouts of the board.</summary>
public sealed class MasterTerrain : MasterBase<MasterTerrain.Items>
{
    protected override Items[] Master => MasterData.Datas.Terrain;

    public sealed class Items : IMasterItem
    {
        public int id;
        public int[] data = []; // MasterTerrainType ids, 0 for plain: the leader's cell, then the board row by row

        public int MasterId => id;
    }
}

/// <summary>Random enemy entries of each wave.</summary>
public sealed class MasterEnemyTable : MasterBase<MasterEnemyTable.Items>
{
    protected override Items[] Master => MasterData.Datas.EnemyTable;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int wave; // id of the MasterQuestWave row, not its wave_number
        public int weight; // in the random choice
        public int enemy, level;

        public int MasterId => id;
    }
}

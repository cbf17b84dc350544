/// <summary>Fixed boss spawns of each wave.</summary>
public sealed class MasterEnemyBoss : MasterBase<MasterEnemyBoss.Items>
{
    protected override Items[] Master => MasterData.Datas.EnemyBossTable;

    public sealed class Items : IMasterItem
    {
        public int id;
        public int wave; // id of the MasterQuestWave row, not its wave_number
        public int timing; // spawn at which it comes, from 1; 0: the last
        public int enemy, level;
        public int performance; // 1: announced

        public int MasterId => id;
    }
}

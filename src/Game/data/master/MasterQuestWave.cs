/// <summary>The waves of each quest.</summary>
public sealed class MasterQuestWave : MasterBase<MasterQuestWave.Items>
{
    protected override Items[] Master => MasterData.Datas.QuestWave;

    public Items? this[int quest_id, int wave_num] =>
        First((quest_id, wave_num), static (row, key) => (row.quest, row.wave_number) == key);

    public int GetWaveCount(int quest_id) => Values.Count(row => row.quest == quest_id);

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public int quest, wave_number; // MasterQuest id and place within it, from 1
        public float spawn_interval;
        public int spawn_num;
        public int bg, terrain; // MasterBattleBg and MasterTerrain ids

        public int MasterId => id;
    }
}

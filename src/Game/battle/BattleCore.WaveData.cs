public sealed partial class BattleCore
{
    /// <summary>One wave of a quest, gathered from the master tables.</summary>
    public readonly struct WaveData
    {
        WaveData(MasterQuestWave.Items wave)
        {
            SpawnNum = wave.spawn_num;
            SpawnInterval = wave.spawn_interval;
            BattleBgId = wave.bg;
            Enemys = [.. MasterData.EnemyTable.Values.Where(row => row.wave == wave.id)];
            Bosses = [.. MasterData.Boss.Values.Where(row => row.wave == wave.id)];
            Weight = [.. Enemys.Select(row => row.weight)];
        }

        /// <summary>The number of enemies, bosses included.</summary>
        public int SpawnNum { get; init; }

        /// <summary>Seconds from one enemy to the next.</summary>
        public float SpawnInterval { get; init; }

        public List<MasterEnemyTable.Items> Enemys { get; init; }
        public List<MasterEnemyBoss.Items> Bosses { get; init; }

        /// <summary>How often each of <see cref="Enemys"/> is drawn, as a weight.</summary>
        public int[] Weight { get; init; }

        public int BattleBgId { get; init; }

        /// <summary>Returns a quest's waves in the order of the table.</summary>
        public static List<WaveData> OfQuest(int quest_id) =>
            [.. MasterData.Wave.Values.Where(wave => wave.quest == quest_id).Select(wave => new WaveData(wave))];
    }
}

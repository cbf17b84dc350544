using Engine;

/// <summary>
/// Runs the enemies of the current wave: sends them in one by one, and takes the fallen off the board.
/// </summary>
public sealed class EnemyFactory : QvUtil.ISafeDelete
{
    readonly BattleCore battle_;
    readonly List<Qv.Prefab> load_list_ = [];

    /// <summary>The number of enemies in all waves of the quest.</summary>
    readonly int total_enemy_;

    /// <summary>How many enemies this wave has sent so far, and how many of those are gone.</summary>
    int count_, dead_count_;

    /// <summary>Seconds since the last spawn.</summary>
    float timer_;

    public EnemyFactory(int quest_id, BattleCore battle)
    {
        battle_ = battle;
        total_enemy_ = battle.WaveList.Sum(wave => wave.SpawnNum);
    }

    /// <summary>The enemies on the board, in the order of their coming.</summary>
    public List<UnitEnemy> EnemyList { get; } = [];

    /// <summary>True once the wave has sent all its enemies.</summary>
    public bool End { get; private set; }

    /// <summary>Runs when a boss comes that is to be announced.</summary>
    public Action? OnBossAppear { get; set; }

    public bool Ready => load_list_.TrueForAll(static figure => figure.Ready);

    /// <summary>Whether the wave is cleared.</summary>
    public bool Annihilation => End && EnemyList.Count == 0;

    public int EnemyRemainNum => Wave.SpawnNum - dead_count_;

    /// <summary>The share of the wave that has not fallen yet.</summary>
    public float EnemyRate => Wave.SpawnNum == 0 ? 0 : EnemyRemainNum / (float)Wave.SpawnNum;

    BattleCore.WaveData Wave => battle_.Current;

    /// <summary>Starts the loads of the figures and effects of all waves.</summary>
    public void Load()
    {
        var kinds = battle_.WaveList.SelectMany(wave =>
            wave.Enemys.Select(row => row.enemy).Concat(wave.Bosses.Select(row => row.enemy)));
        load_list_.AddRange(kinds.Distinct().Select(UnitEnemy.Preload));
    }

    public void WaveInit()
    {
        End = false;
        count_ = 0;
        dead_count_ = 0;
        load_list_.Clear();
        EnemyList.Clear();
    }

    /// <summary>One frame of a wave, after the units have had theirs.</summary>
    public void Main()
    {
        if (Wave.SpawnNum == 0)
        {
            End = true;
            return;
        }

        for (var i = EnemyList.Count - 1; i >= 0; i--)
            if (EnemyList[i].IsEnd) Remove(i);
        if (End) return;

        timer_ += Time.Delta;
        if (timer_ <= Wave.SpawnInterval) return;
        timer_ = 0;
        EnemyPop(++count_);
        End = count_ >= Wave.SpawnNum;
    }

    /// <summary>Columns that the foremost enemy has advanced.</summary>
    public int GetEnemyInvasionX()
    {
        var furthest = 0;
        foreach (var enemy in EnemyList) furthest = Math.Max(furthest, enemy.InvasionX);
        return furthest;
    }

    /// <summary>
    /// The foremost living enemies, filled up with nulls; null when none lives. Sorts <see cref="EnemyList"/>.
    /// </summary>
    public Unit?[]? GetFrontEnemy(int num)
    {
        EnemyList.Sort(static (one, other) => one.Trans.Position.X.CompareTo(other.Trans.Position.X));
        Unit?[] front = [.. EnemyList.Where(enemy => !enemy.IsDead).Take(num)];
        if (front.Length == 0) return null;
        Array.Resize(ref front, num);
        return front;
    }

    /// <summary>Lets an enemy enter at the right end of a row.</summary>
    public UnitEnemy Spawn(int id, int lv, bool boss, int row)
    {
        var enemy = UnitEnemy.Create(id, lv, battle_, boss);
        enemy.SetFirstGrid(battle_.GridField.EnemyGrids[row]);
        EnemyList.Add(enemy);
        enemy.Pop();
        return enemy;
    }

    /// <summary>Destroys all enemies.</summary>
    public void Clear()
    {
        foreach (var enemy in EnemyList) enemy.Object.Destroy();
        EnemyList.Clear();
    }

    public void Delete()
    {
        EnemyList.Clear();
        load_list_.Clear();
        OnBossAppear = null;
    }

    /// <summary>The spawn of that number in the wave, counted from 1.</summary>
    void EnemyPop(int number)
    {
        var is_last = number == Wave.SpawnNum;
        if (Wave.Bosses.Find(row => row.timing == number || row.timing == 0 && is_last) is { } boss)
        {
            if (boss.performance == 1) OnBossAppear?.Invoke();
            Spawn(boss.enemy, boss.level, true, AnyRow());
        }
        else if (Wave.Enemys.Count > 0)
        {
            // The first kind comes where no row has a weight.
            var drawn = Wave.Enemys[Math.Max(GameUtil.WeightCalc(Wave.Weight), 0)];
            Spawn(drawn.enemy, drawn.level, false, AnyRow());
        }
        else
        {
            // Nobody comes this time, and the gauge must not wait for that enemy.
            dead_count_++;
        }
    }

    /// <summary>Every enemy that leaves the board pays, whatever made it fall.</summary>
    void Remove(int index)
    {
        var enemy = EnemyList[index];
        LogKill(enemy);
        battle_.UIDeck.SakePower += GameCalc.GetSakePowerByEnemy(enemy, total_enemy_, battle_.DeckInfo.DeckCount + 1);
        enemy.Object.Destroy();
        dead_count_++;
        EnemyList.RemoveAt(index);
    }

    void LogKill(UnitEnemy enemy)
    {
        var log = battle_.DetailLog;
        Action<int>? count = enemy.Death switch
        {
            DeathKind.Normal => log.EnemyDestroyByNormal,
            DeathKind.Skill => log.EnemyDestroyBySkill,
            DeathKind.Arms => log.EnemyDestroyByArms,
            DeathKind.Other => log.EnemyDestroy,
            _ => null,
        };
        count?.Invoke(enemy.EnemyData.id);
    }

    static int AnyRow() => Rng.Lots.Range(0, BattleCore.GRID_Y);
}

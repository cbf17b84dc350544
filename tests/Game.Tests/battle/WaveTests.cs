using Engine;

namespace Game.Tests.Battles;

/// <summary>Waves from the first spawn to the end of the battle.</summary>
public sealed class WaveTests(Arena arena) : IClassFixture<Arena>
{
    const int Mould = 2001, Purple = 2002, Boss = 2101;

    BattleCore Core => arena.Core;

    [Theory]
    [InlineData(0, 5, "2001 2001 2001 2101")]
    [InlineData(2, 5, "2001 2101 2001 2001")]
    [InlineData(1, 0, "2101 2002 2002 2002")]
    [InlineData(2, null, "2101")]
    public void AWaveSendsItsEnemiesByWeightAndItsBossOnTime(int timing, int? weight, string expected)
    {
        Begin(waves: 1);
        UnitEnemy.Preload(Purple);
        UnitEnemy.Preload(Boss);
        arena.Game.UntilIdle();
        Core.WaveList[0] = Core.Current with
        {
            SpawnNum = 4,
            SpawnInterval = .5f,
            Enemys = weight == null ? [] : [new() { enemy = Purple }, new() { enemy = Mould }],
            Weight = weight == null ? [] : [0, weight.Value],
            Bosses = [new() { enemy = Boss, timing = timing }, new() { enemy = Purple, timing = timing }],
        };
        arena.Game.Until(() => Core.EnemyFactory.End, 70);
        Assert.Equal(expected, string.Join(' ', Core.EnemyList.Select(enemy => enemy.EnemyData.id)));
        Assert.Equal(Boss, Assert.Single(Core.EnemyList, enemy => enemy.IsBoss).EnemyData.id);
        Assert.Equal(Core.EnemyList.Count, Core.EnemyFactory.EnemyRemainNum);
    }

    [Fact]
    public void EveryEnemyThatLeavesPaysAndIsLoggedByWhatFelledIt()
    {
        var duel = new Duel(arena);
        var friend = duel.Still(duel.Friend(0, 0));
        UnitEnemy[] enemies = [duel.Enemy(), duel.Enemy(), duel.Enemy(), duel.Enemy()];
        foreach (var enemy in enemies) enemy.NowHp = 1;
        Duel.Hit(friend, enemies[0]);
        enemies[1].Damage(friend, 100, 1, false, false);
        enemies[2].ArmsDamage(10, 0);
        enemies[3].HpReduce(1);
        var pay = GameCalc.GetSakePowerByEnemy(
            enemies[0], MasterData.Wave.Values.Where(IsOfPractice).Sum(wave => wave.spawn_num), 2);

        // A hand that is off doesn't grow by itself.
        Core.UIDeck.Enable = false;
        Core.UIDeck.SakePower = 0;
        arena.Game.Until(() => Core.EnemyList.Count == 0, 40);
        Assert.Equal((4f * pay, true), (Core.UIDeck.SakePower, pay > 0));
        var detail = Core.DetailLog.Get();
        var kills = Assert.Single(detail.enemy!);
        Assert.Equal((Mould, 4, 1, 1, 1), (kills.id, kills.cnt, kills.normal, kills.skill, kills.arms));
        Assert.Equal([friend.Chara.UID], detail.use_charas!);
        Assert.True(detail is { use_cards: null, use_arms: null });
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void TheLeadersFallLosesUnlessTheLastEnemyFallsWithHer(bool enemy_falls, bool won)
    {
        Begin(waves: 1);
        Core.WaveList[0] = Core.Current with { SpawnNum = 1, SpawnInterval = 0 };
        arena.Game.Until(() => Core.EnemyFactory.End);
        Core.LeaderUnit.HpReduce(99999);
        if (enemy_falls) Core.EnemyList[0].HpReduce(99999);
        arena.Game.Until(() => Core.IsEnd, 90);
        Assert.Equal((won, false, 1f), (Core.IsWin, Core.IsInterrupt, Time.Scale));
    }

    [Fact]
    public void EmptyWavesFollowEachOtherWithTheirTerrainToTheWin()
    {
        Begin(waves: 2);
        arena.Rewrite(MasterData.Wave[Arena.PracticeQuest, 2], wave => wave!.terrain = 7);
        for (var i = 0; i < 2; i++) Core.WaveList[i] = Core.WaveList[i] with { SpawnNum = 0 };
        arena.Game.Until(() => Core is { WaveNum: 2, IsMain: true });
        Assert.Equal(
            MasterData.Terrain[7].data[1..], Core.GridField.BaseGrids.Cast<GridObj>().Select(cell => cell.TerrainType));
        arena.Game.Until(() => Core.IsEnd, 60);
        Assert.True(Core.IsWin);
    }

    [Fact]
    public void ArmsFreezeTheBoardWhileTheClockRunsAndAPauseStopsBoth()
    {
        var enemy = new Duel(arena).Enemy(4, 0);
        arena.Game.Step(5);
        var place = enemy.Pos;
        var time = Core.ElapsedTime;
        arena.UseArms(new(1, 3001), 2, 2);
        Assert.Equal(place, enemy.Pos);
        Assert.InRange(Core.ElapsedTime - time, .5f, .7f);

        Core.Pause(true);
        time = Core.ElapsedTime;
        arena.Game.Step(10);
        Assert.Equal((place, time), (enemy.Pos, Core.ElapsedTime));
        Core.Pause(false);
        arena.Game.Step();
        Assert.NotEqual(place, enemy.Pos);
    }

    static bool IsOfPractice(MasterQuestWave.Items wave) => wave.quest == Arena.PracticeQuest;

    /// <summary>The first quest, cut to so many waves.</summary>
    void Begin(int waves)
    {
        arena.RestoreTables();
        foreach (var wave in MasterData.Wave.Values.Where(IsOfPractice).Skip(waves).ToList())
            arena.Rewrite(wave, row => row.quest = 0);
        arena.Begin(Arena.PracticeQuest, Teams.Of([1001, 1002]));
    }
}

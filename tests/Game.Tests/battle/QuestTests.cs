namespace Game.Tests.Battles;

/// <summary>Whole quests on automatic play: a few of the fights that ./bench QuestRuns plays.</summary>
public sealed class QuestTests(Arena arena) : IClassFixture<Arena>
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ANewAccountsOwnTeamWinsTheFirstQuest(int seed) =>
        Assert.True(arena.Play(101, UserData.Deck.GetByDeckNo(0)!, seed).Won);

    [Theory]
    [InlineData(202)]
    [InlineData(521)]
    public void ABossIsBeatenWithThePowerThatItsQuestAsksForAndNotWithHalfOfIt(int quest)
    {
        var power = MasterData.Quest[quest].difficulty;

        // Best of three: neither outcome is certain.
        bool MostlyWins(int team_power)
        {
            bool Wins(int seed) => arena.Play(quest, Teams.OfPower(team_power, seed), seed).Won;
            var first = Wins(10 * quest);
            return first == Wins(10 * quest + 1) ? first : Wins(10 * quest + 2);
        }

        Assert.Equal((true, false), (MostlyWins(power), MostlyWins(power / 2)));
    }

    [Fact]
    public void TheLastBossDoesNotFallWithoutGrowing() =>
        Assert.False(arena.Play(Journey.LastQuest, Teams.BestUngrown(), seed: 1).Won);

    [Fact]
    public void ASeedRepeatsAFight()
    {
        var team = Teams.OfPower(MasterData.Quest[402].difficulty, 1);
        var first = arena.Play(402, team, 1);
        Assert.NotEqual(first, arena.Play(402, team, 2));

        // What is seen of a fight changes none of its lots: on a busy machine some of that loads late.
        SaveLoad.Data.Option.EffectDisp = SaveLoad.Data.Option.DamageDisp = false;
        Assert.Equal(first, arena.Play(402, team, 1));
        SaveLoad.Data.Option.EffectDisp = SaveLoad.Data.Option.DamageDisp = true;
    }

    [Fact]
    public void NoTemplateIsLoadedDuringAWaveAndWarmPoolsMakeNoNewObjects()
    {
        arena.Begin(221, Teams.OfPower(30000, 1), auto: true);
        var core = arena.Core;
        var loads = Loader.Prefab.Count;
        core.WaveList[0] = core.Current with { SpawnNum = 1000 };
        core.LeaderUnit.ChangeHpMax(1_000_000);
        arena.Game.Until(() => core.UIDeck.DeckNum == 0).Wait(60);

        var warm = GameHost.Components.Count;
        arena.Game.Wait(60);
        Assert.InRange(GameHost.Components.Count, 0, warm * 1.1);
        Assert.Equal((loads, true), (Loader.Prefab.Count, core.IsMain));
    }
}

namespace PlayHost;

/// <summary>
/// A new player's way from the tutorial to the last boss, by taps alone and with only what the game gives. The player
/// comes three times a day, and goes when the stamina has gone.
/// </summary>
public sealed class Journey : IDisposable
{
    static readonly int[] SittingHours = [8, 12, 20];

    static readonly TimeSpan LongestErrand = TimeSpan.FromMinutes(15);

    /// <summary>So many battles are fought between two rounds through home and brewery.</summary>
    const int BattlesInARow = 8;

    readonly Pupil pupil_ = new();
    readonly Fighter fighter_;

    /// <summary>Walks the tutorial.</summary>
    public Journey(int seed = 1)
    {
        Game.Tell($"seed {seed}");
        Engine.Rng.Seed(seed);
        pupil_.Walk();
        Game.PassCalendars().ReachHome();
        fighter_ = new(Game, Diary);
    }

    public Diary Diary { get; } = new();

    /// <summary>The hardest of the main quests.</summary>
    public static int LastQuest => MasterData.Quest.Values
        .Where(quest => MasterData.Region[quest.place].category == Id.REGION_CATEGORY.MAIN)
        .MaxBy(quest => quest.difficulty).id;

    GameHost Game => pupil_.Game;

    /// <summary>Plays until the quest is won; false when that many days have passed without it.</summary>
    public bool TravelTo(int quest, int mostDays)
    {
        while (true)
        {
            Sit(quest);
            Game.CheckHoldings();
            Diary.CloseSitting();
            if (Fighter.IsCleared(quest)) return true;

            var next = NextSitting();
            if (Diary.DayOf(next) > mostDays) return false;
            Game.Sleep(next - Engine.Clock.Now).StartAgain().PassCalendars().ReachHome();
        }
    }

    public void Dispose() => pupil_.Dispose();

    static DateTime NextSitting()
    {
        var now = Engine.Clock.Now;
        return Enumerable.Range(0, 2)
            .SelectMany(day => SittingHours.Select(hour => now.Date.AddDays(day).AddHours(hour)))
            .First(time => time > now);
    }

    void Sit(int goal)
    {
        fighter_.BeginSitting();
        for (Grow(); !Fighter.IsCleared(goal) && fighter_.CanFight; Grow()) fighter_.Fight(BattlesInARow, goal);
    }

    /// <summary>Everything besides fighting. Each errand begins and ends at home.</summary>
    void Grow()
    {
        Action<GameHost>[] errands =
        [
            Errands.TakePresents, Errands.ReportChallenges, Errands.Shop, Brewer.Brew, Brewer.Summon, Trainer.FormTeam,
            Trainer.Fuse, Trainer.RankUp, Cook.MakeDishes, Cook.Serve, Cook.Fuse, Errands.Forge, Trainer.FormTeam,
        ];
        foreach (var errand in errands)
        {
            Game.Curfew = Engine.Clock.Now + LongestErrand;
            errand(Game);
            Game.ReachHome();
            Diary.CountGoods();
        }
        Game.Curfew = DateTime.MaxValue;
    }
}

namespace PlayHost;

/// <summary>
/// A new player's way from the tutorial to the last boss, by taps alone and with only what the game gives. The player
/// comes three times a day, and goes when the stamina has gone, but never quits the game.
/// </summary>
public sealed class Journey : IDisposable
{
    static readonly int[] SittingHours = [8, 12, 20];

    static readonly TimeSpan LongestErrand = TimeSpan.FromMinutes(15);

    /// <summary>So many battles are fought between two rounds through home and brewery.</summary>
    const int BattlesInARow = 8;

    readonly Pupil pupil_ = new();
    readonly Fighter fighter_;
    readonly Action[] errands_;

    /// <summary>Walks the tutorial.</summary>
    /// <param name="seed">Of the lotteries and the battles.</param>
    /// <param name="grows">
    /// Else the player never fuses, ranks up, cooks or forges. Friends are still summoned and taken into the team, and
    /// still gain the levels that battles give.
    /// </param>
    public Journey(int seed = 1, bool grows = true)
    {
        Game.Seed(seed);
        pupil_.Walk();
        Game.PassCalendars().ReachHome();
        fighter_ = new(Game, Diary, grows);
        errands_ = ListErrands(grows);
    }

    public Diary Diary { get; } = new();

    /// <summary>The hardest of the main quests.</summary>
    public static int LastQuest => MasterData.Quest.Values
        .Where(quest => MasterData.Region[quest.place].category == Id.REGION_CATEGORY.MAIN)
        .MaxBy(quest => quest.difficulty)!.id;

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
            Game.Sleep(next - Engine.Clock.Now).GoOn();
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

    Action[] ListErrands(bool grows)
    {
        var errands = new Errands(Game, Diary);
        var brewer = new Brewer(Game);
        var trainer = new Trainer(Game, Diary);
        var cook = new Cook(Game);
        Action[] gathering = [errands.TakePresents, errands.ReportChallenges, errands.Shop, brewer.Brew, brewer.Summon];
        Action[] growing =
        [
            cook.MakeDishes, cook.Serve, cook.Fuse,
            trainer.FuseSkills, trainer.SellForARank, trainer.Fuse, trainer.RankUp, errands.Forge, trainer.FormTeam,
        ];
        return [.. gathering, trainer.FormTeam, .. grows ? growing : [], trainer.Sell];
    }

    void Sit(int goal)
    {
        fighter_.BeginSitting();
        for (RunErrands(); !Fighter.IsCleared(goal) && fighter_.CanFight; RunErrands())
            fighter_.Fight(BattlesInARow, goal);
    }

    /// <summary>Everything besides fighting. Each errand begins and ends at home.</summary>
    void RunErrands()
    {
        foreach (var errand in errands_)
        {
            Game.Curfew = Engine.Clock.Now + LongestErrand;
            errand();
            Game.ReachHome();
            Diary.CountGoods();
        }
        Game.Curfew = DateTime.MaxValue;
    }
}

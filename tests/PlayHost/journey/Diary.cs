using Engine;

namespace PlayHost;

/// <summary>What a <see cref="Journey"/> has brought, and its tables.</summary>
public sealed class Diary
{
    static readonly Id.DIFFICULTY_TYPE[] difficulties =
        [Id.DIFFICULTY_TYPE.EASY, Id.DIFFICULTY_TYPE.NORMAL, Id.DIFFICULTY_TYPE.HARD];

    readonly List<Fight> fights_ = [];
    readonly List<Sitting> sittings_ = [];
    readonly Dictionary<string, (int Held, int Gained)> goods_ = [];
    readonly SortedDictionary<string, int> deeds_ = [];
    DateTime? sittingBegan_;

    public static int Today => DayOf(Clock.Now);

    public IReadOnlyList<Sitting> Sittings => sittings_;

    /// <summary>Is told of each sitting when it ends.</summary>
    public event Action<Sitting>? Closed;

    /// <summary>Counted from 1.</summary>
    public static int DayOf(DateTime time) => (time.Date - GameHost.FirstDay.Date).Days + 1;

    public void Print(TextWriter page)
    {
        PrintRegions(page);
        PrintQuests(page);
        page.WriteLine("\n gained     left  goods");
        foreach (var (name, (held, gained)) in goods_) page.WriteLine($"{gained,7} {held,8}  {name}");
        page.WriteLine("\n  times  deed");
        foreach (var (deed, times) in deeds_) page.WriteLine($"{times,7}  {deed}");
    }

    internal void Note(int quest, bool won, int power, float seconds) =>
        fights_.Add(new(quest, Today, won, power, seconds));

    internal void Note(string deed, int times = 1) => deeds_[deed] = deeds_.GetValueOrDefault(deed) + times;

    /// <summary>Whatever has become more since the last count was gained.</summary>
    internal void CountGoods()
    {
        sittingBegan_ ??= Clock.Now;
        IEnumerable<(string, int)> holdings =
        [
            ("credit", UserData.Player.Credit),
            ("currency", UserData.Player.Currency),
            ("characters", UserData.Chara.Count),
            .. MasterData.Foods.Values.Select(row =>
                ($"dish {row.id} {row.name}", UserData.Foods.Values.Count(dish => dish.Mst == row))),
            .. MasterData.Material.Values.Select(row =>
                ($"material {row.id} {row.name}", UserData.Material.GetQuantity(row.id))),
            .. MasterData.Item.Values.Select(row => ($"item {row.id} {row.name}", UserData.Item.GetQuantity(row.id))),
            .. MasterData.Sake.Values.Select(row => ($"sake {row.id} {row.name}", UserData.Sake.GetQuantity(row.id))),
            .. MasterData.Arms.Values.Select(row => ($"arms {row.id} {row.name}", UserData.Arms.GetQuantity(row.id))),
        ];
        foreach (var (name, held) in holdings)
        {
            var before = goods_.GetValueOrDefault(name);
            goods_[name] = (held, before.Gained + Math.Max(0, held - before.Held));
        }
    }

    internal void CloseSitting()
    {
        var team = Plans.Members.ToArray();
        sittings_.Add(new(
            Today, Clock.Now - sittingBegan_!.Value, fights_.Count - sittings_.Sum(sitting => sitting.Battles),
            UserData.Player.Lv, Plans.Team.TotalFightPower, team.Length, team.Average(chara => chara.Lv),
            team.Average(chara => chara.Rank), UserData.Player.Credit));
        sittingBegan_ = null;
        Closed?.Invoke(sittings_[^1]);
    }

    void PrintRegions(TextWriter page)
    {
        page.WriteLine("region  cleared on day: easy  normal    hard  battles  losses");
        foreach (var region in MasterData.Region.Keys)
        {
            var quests = MasterData.Quest.Values.Where(quest => quest.place == region).ToArray();
            var days = difficulties.Select(type => quests.LastOrDefault(quest => quest.difficulty_type == type))
                .Select(last => $"{(last == null ? "" : FirstWin(last.id)?.Day.ToString() ?? "never"),8}");
            var fights = fights_.FindAll(fight => MasterData.Quest[fight.Quest].place == region);
            page.WriteLine(
                $"{region,6} {string.Concat(days),37} {fights.Count,8} {fights.Count(fight => !fight.Won),7}");
        }
    }

    void PrintQuests(TextWriter page)
    {
        page.WriteLine("\nquest  asks for  first won on day  with power  losses before  battles  seconds");
        foreach (var fights in fights_.GroupBy(fight => fight.Quest))
        {
            var win = FirstWin(fights.Key);
            page.WriteLine(
                $"{fights.Key,5} {MasterData.Quest[fights.Key].difficulty,9} {win?.Day,17} {win?.Power,11} " +
                $"{fights.TakeWhile(fight => !fight.Won).Count(),14} {fights.Count(),8} " +
                $"{fights.Average(fight => fight.Seconds),8:F0}");
        }
    }

    Fight? FirstWin(int quest) => fights_.Find(fight => fight.Quest == quest && fight.Won);

    /// <param name="Seconds">Spent in waves, at normal speed.</param>
    sealed record Fight(int Quest, int Day, bool Won, int Power, float Seconds);

    /// <summary>How long it took, and where the player and the team stood at its end.</summary>
    public sealed record Sitting(
        int Day, TimeSpan Length, int Battles, int PlayerLevel, int Power, int Members, double Level, double Rank,
        int Credit);
}

using PlayHost;

/// <summary>
/// The balance: every quest on automatic play, without arms, by ten teams of the power that it asks for.
/// Quests with a boss are also played by teams of half that power.
/// </summary>
public static class QuestRuns
{
    const int Fights = 10;

    public static void Run()
    {
        using var arena = new Arena();
        Console.WriteLine("quest  power  won  seconds (longest)  leader's hit points  won at half the power");
        foreach (var quest in MasterData.Quest.Values.OrderBy(quest => quest.difficulty))
        {
            var full = Play(arena, quest.id, quest.difficulty);
            var half = quest.boss > 0 ? Play(arena, quest.id, quest.difficulty / 2) : [];
            var endless = full.Concat(half).Count(fight => !fight.Ended);
            Console.WriteLine(
                $"{quest.id,5} {quest.difficulty,6} {Wins(full),4} {full.Average(fight => fight.Seconds),8:F0} " +
                $"{$"({full.Max(fight => fight.Seconds):F0})",9} {full.Average(fight => fight.LeaderHp),20:P0} " +
                $"{(quest.boss > 0 ? Wins(half) : ""),22}{(endless > 0 ? $"   {endless} without an end" : "")}");
        }

        var ungrown = Teams.BestUngrown();
        var tries = Enumerable.Range(1, 2 * Fights).Select(seed => arena.Play(Journey.LastQuest, ungrown, seed));
        Console.WriteLine(
            $"\nThe best team that has never grown (power {ungrown.TotalFightPower}) " +
            $"beats the last boss {Wins([.. tries])} times of {2 * Fights}.");
    }

    static Arena.Outcome[] Play(Arena arena, int quest, int power) =>
        [.. Enumerable.Range(quest * Fights, Fights)
            .Select(seed => arena.Play(quest, Teams.OfPower(power, seed), seed))];

    static int Wins(Arena.Outcome[] fights) => fights.Count(fight => fight.Won);
}

namespace Server;

/// <summary>
/// What lotteries draw from, as rows with weights. The web pages show the same numbers to the players.
/// </summary>
public static class Odds
{
    /// <summary>
    /// The brew's quality for each step of rarity: three materials of one rarity most likely give a sake of that
    /// rarity.
    /// </summary>
    public const int QualityOfARarity = 3;

    /// <summary>Draws one row at random, in proportion to its weight.</summary>
    public static T Draw<T>(IReadOnlyCollection<T> rows, Func<T, int> weight)
    {
        var at = Lots.Next(rows.Sum(weight));
        return rows.First(row => (at -= weight(row)) < 0);
    }

    /// <summary>
    /// The friends that answer a dedication: those who share the flavour of the sake's group, best those of its own
    /// class.
    /// </summary>
    public static (MasterChara.Items Chara, int Weight)[] Summon(MasterSake.Items sake)
    {
        var flavour = MasterData.SakeGroup[sake.sake_group].tag1;
        var everybody = MasterData.Chara.Values.Where(chara => !Characters.IsFusionOnly(chara.id)).ToArray();
        var friends = everybody.Where(chara => chara.CheckTag(flavour)).ToArray();
        if (friends.Length == 0) friends = everybody;
        // Turned round: each flavour has few friends of the plainest class, and plain sake would call little else.
        return [.. friends.Select(chara => (chara, Nearness((int)sake.rarity - chara.tag_1)))];
    }

    /// <summary>What a brew of the group may become.</summary>
    public static (MasterSake.Items Sake, int Weight)[] Brew(int group, int quality) =>
        [.. MasterData.Sake.Values.Where(sake => sake.sake_group == group)
            .Select(sake => (sake, Nearness((int)sake.rarity - Math.Clamp(quality / QualityOfARarity, 1, 5))))];

    /// <summary>Half as likely with each step below zero, a quarter with each above it.</summary>
    static int Nearness(int steps) =>
        Math.Max(1, steps > 0 ? 256 >> Math.Min(8, 2 * steps) : 256 >> Math.Min(8, -steps));

    /// <summary>What a won quest may give.</summary>
    public static IEnumerable<MasterQuestReward.Items> Rewards(int quest) =>
        MasterData.QuestReward.Values.Where(row => row.quest == quest && row.weight > 0);

    /// <summary>The highest individual value; each one from 0 on is as likely as any other.</summary>
    public static int HighestValue => MasterData.IdvValue.GetStatusMax(Id.RARITY.RARE_5);

    /// <summary>How likely each rarity is for the sum of four individual values.</summary>
    public static Dictionary<Id.RARITY, double> ValueRarities()
    {
        double[] sums = [1];
        for (var value = 0; value < 4; value++) sums = AddValue(sums, HighestValue);
        return Enumerable.Range(0, sums.Length)
            .GroupBy(MasterData.IdvValue.CheckRarity)
            .ToDictionary(band => band.Key, band => band.Sum(sum => sums[sum]));
    }

    static double[] AddValue(double[] sums, int highest)
    {
        var next = new double[sums.Length + highest];
        for (var sum = 0; sum < sums.Length; sum++)
            for (var value = 0; value <= highest; value++) next[sum + value] += sums[sum] / (highest + 1);
        return next;
    }
}

namespace Server;

/// <summary>
/// The possible results of each lottery with their weights. The odds pages show the players the same numbers.
/// </summary>
public static class Odds
{
    /// <summary>
    /// How much quality makes one step of rarity. With it, three materials of one rarity most likely give a sake of
    /// that rarity.
    /// </summary>
    public const int QualityOfARarity = 3;

    /// <summary>Draws one row at random, in proportion to its weight.</summary>
    public static T Draw<T>(IReadOnlyCollection<T> rows, Func<T, int> weight)
    {
        var at = Lots.Next(rows.Sum(weight));
        return rows.First(row => (at -= weight(row)) < 0);
    }

    /// <summary>
    /// The friends that may answer when a sake is offered: those who share the flavour of its group. Friends of the
    /// sake's own class are the most likely.
    /// </summary>
    public static (MasterChara.Items Chara, int Weight)[] Summon(MasterSake.Items sake)
    {
        var flavour = MasterData.SakeGroup[sake.sake_group].tag1;
        var everybody = MasterData.Chara.Values.Where(chara => !Characters.IsFusionOnly(chara.id)).ToArray();
        var friends = everybody.Where(chara => chara.CheckTag(flavour)).ToArray();
        if (friends.Length == 0) friends = everybody;
        // A class above the sake's is half as likely and one below it a quarter, the opposite of a brew. Otherwise
        // plain sake would call hardly anybody but the few friends of the plainest class.
        return [.. friends.Select(chara => (chara, Nearness((int)sake.rarity - chara.tag_1)))];
    }

    /// <summary>The sakes that a brew of this group and quality may become.</summary>
    public static (MasterSake.Items Sake, int Weight)[] Brew(int group, int quality) =>
        [.. MasterData.Sake.Values.Where(sake => sake.sake_group == group)
            .Select(sake => (sake, Nearness((int)sake.rarity - Math.Clamp(quality / QualityOfARarity, 1, 5))))];

    /// <summary>
    /// The weight of a result that is so many steps above what was aimed at: a quarter for each step. Below it, half
    /// for each.
    /// </summary>
    static int Nearness(int steps) =>
        Math.Max(1, steps > 0 ? 256 >> Math.Min(8, 2 * steps) : 256 >> Math.Min(8, -steps));

    /// <summary>The rewards that may lie in the boxes of a won quest.</summary>
    public static IEnumerable<MasterQuestReward.Items> Rewards(int quest) =>
        MasterData.QuestReward.Values.Where(row => row.quest == quest && row.weight > 0);

    /// <summary>The highest individual value. All values from 0 up to it are equally likely.</summary>
    public static int HighestValue => MasterData.IdvValue.GetStatusMax(Id.RARITY.RARE_5);

    /// <summary>Returns how likely each rarity is. It follows from the sum of four individual values.</summary>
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

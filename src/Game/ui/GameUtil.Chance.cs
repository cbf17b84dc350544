using Engine;

// Draws of lots.
public static partial class GameUtil
{
    /// <summary>An index, drawn by weight; -1 when all weights are 0.</summary>
    public static int WeightCalc(IReadOnlyList<int> weight)
    {
        var rest = Rng.Lots.Range(1, weight.Sum() + 1);
        for (var i = 0; i < weight.Count; i++)
            if (weight[i] > 0 && (rest -= weight[i]) <= 0) return i;
        return -1;
    }

    /// <summary>True so many times in a hundred.</summary>
    public static bool PercentLottery(int percent) => Rng.Lots.Range(0, 100) < percent;

    /// <summary>True with that probability, from 0 to 1.</summary>
    public static bool PercentLottery(float percent) => Rng.Lots.Value <= percent;
}

/// <summary>Takes the challenge progress that every reply carries, and knows whether one can be reported.</summary>
public static class ChallengeProgress
{
    /// <summary>Home has started once; from then on every reply's progress counts.</summary>
    public static bool Ready { get; private set; }

    public static void Init() => Ready = true;

    public static void Delete() { }

    public static void SetData(Network.Api.CommonChallengeResultData[] rows)
    {
        if (rows != null) UserData.Challenge.SetData(rows);
    }

    /// <summary>Some challenge has reached its goal and waits for its reward.</summary>
    public static bool CheckAchieve() => UserData.Challenge.Values.Any(one => !one.Fin && Reached(one));

    static bool Reached(ChallengeData one)
    {
        var row = one.Mst;
        return row != null && Value(row, one.Count) >= row.goal;
    }

    /// <summary>What is to be handed over counts by what the player holds, whatever the server counted; -1 when nothing is held.</summary>
    static int Value(MasterChallenges.Items row, int count) => row.action_type switch
    {
        Id.CHALLENGE_ACTION_TYPES.SUPPLY_MATERIAL => UserData.Material.GetByMasterId(row.param_1)?.DispQuantity ?? -1,
        Id.CHALLENGE_ACTION_TYPES.SUPPLY_ARMS => UserData.Arms.GetByMasterId(row.param_1)?.Quantity ?? -1,
        Id.CHALLENGE_ACTION_TYPES.SUPPLY_SAKE => UserData.Sake.GetByMasterId(row.param_1)?.DispQuantity ?? -1,
        _ => count,
    };
}

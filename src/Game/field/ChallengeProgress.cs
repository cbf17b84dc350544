using Network;

/// <summary>Takes the challenge progress that every reply carries, and tells whether a reward waits.</summary>
public static class ChallengeProgress
{
    /// <summary>Set by the first home scene and kept: until then the login fetches the whole list anyway.</summary>
    public static bool Ready { get; private set; }

    public static void Init() => Ready = true;

    public static void Delete() { }

    /// <summary>Replies that come while the game starts anew find no holdings.</summary>
    public static void SetData(Api.CommonChallengeResultData[] rows) => UserData.Challenge?.SetData(rows);

    /// <summary>A challenge can be reported, or its goods handed in.</summary>
    public static bool CheckAchieve() =>
        UserData.Challenge.Values.Any(challenge => !challenge.Fin && Value(challenge) >= challenge.Mst.goal);

    /// <summary>What counts towards the goal; null when the goods to hand in are not held at all.</summary>
    static int? Value(ChallengeData challenge)
    {
        var goods = challenge.Mst.param_1;
        return challenge.Mst.action_type switch
        {
            Id.CHALLENGE_ACTION_TYPES.SUPPLY_MATERIAL => UserData.Material.GetByMasterId(goods)?.DispQuantity,
            Id.CHALLENGE_ACTION_TYPES.SUPPLY_ARMS => UserData.Arms.GetByMasterId(goods)?.Quantity,
            Id.CHALLENGE_ACTION_TYPES.SUPPLY_SAKE => UserData.Sake.GetByMasterId(goods)?.DispQuantity,
            _ => challenge.Count,
        };
    }
}

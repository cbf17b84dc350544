using Network;

/// <summary>Takes the challenge progress that every reply carries, and tells whether a reward waits.</summary>
public static class ChallengeProgress
{
    /// <summary>Set after the first login and kept: the login itself fetches the whole list.</summary>
    public static bool Ready { get; private set; }

    public static void Init() => Ready = true;

    public static void Delete() { }

    /// <summary>Replies that come while the game starts anew find no holdings.</summary>
    public static void SetData(Api.CommonChallengeResultData[]? rows) => UserData.Challenge?.SetData(rows);

    /// <summary>A challenge can be reported, or its goods handed in.</summary>
    public static bool CheckAchieve() =>
        UserData.Challenge.Values.Any(static challenge => challenge is { IsKnown: true, IsReady: true });
}

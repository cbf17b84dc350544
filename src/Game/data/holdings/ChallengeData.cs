using Network;

/// <summary>How far the player is with a challenge.</summary>
public sealed class ChallengeData : HoldDataBase
{
    public ChallengeData() { }

    public ChallengeData(Api.CommonChallengeResultData record)
    {
        CID = record.cid;
        Count = record.cnt;
        Fin = record.fin;
    }

    public int CID { get; set; }
    public int Count { get; set; }

    /// <summary>The reward has been received.</summary>
    public bool Fin { get; set; }

    /// <summary>The server's tables may be newer than those of the game.</summary>
    public bool IsKnown => MasterData.Challenges.ContainsKey(CID);

    public MasterChallenges.Items Mst => MasterData.Challenges[CID];
    public bool IsGoal => Count >= Mst.goal;
}

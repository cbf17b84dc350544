using Network;
using Kind = Id.CHALLENGE_ACTION_TYPES;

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

    /// <summary>The player has to hand goods over.</summary>
    public bool IsDelivery => Mst.action_type is Kind.SUPPLY_MATERIAL or Kind.SUPPLY_ARMS or Kind.SUPPLY_SAKE;

    /// <summary>What is held of the goods to hand over; null when there is none.</summary>
    public (long Uid, int Quantity)? Stack => Mst.action_type switch
    {
        Kind.SUPPLY_MATERIAL when UserData.Material.GetByMasterId(Mst.param_1) is { } held =>
            (held.UID, held.DispQuantity),
        Kind.SUPPLY_ARMS when UserData.Arms.GetByMasterId(Mst.param_1) is { } held => (held.UID, held.Quantity),
        Kind.SUPPLY_SAKE when UserData.Sake.GetByMasterId(Mst.param_1) is { } held => (held.UID, held.DispQuantity),
        _ => null,
    };

    /// <summary>It can be reported, or its goods handed in.</summary>
    public bool IsReady => !Fin && (IsDelivery ? Stack?.Quantity >= Mst.goal : IsGoal);
}

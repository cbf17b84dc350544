using Network;

/// <summary>The present box, and the history of what was received once it has been asked for.</summary>
public sealed class PresentDataList()
    : HoldDataList<PresentData, Api.CommonPresentBoxResultData>(
        static record => record.uid, static record => new(record))
{
    /// <summary>The history is among the entries.</summary>
    public bool IsGetHistory { get; set; }

    public int HolderMax => UserData.Player.PresentHolderMax;

    /// <summary>Something waits to be received.</summary>
    public bool CheckReceipt() => Any(static present => !present.Received);
}

using Network;

/// <summary>The present box, and the history of what was received once it has been asked for.</summary>
public sealed class PresentDataList : HoldDataList<PresentData, Api.CommonPresentBoxResultData>
{
    /// <summary>The history is among the entries.</summary>
    public bool IsGetHistory { get; set; }

    public int HolderMax => UserData.Player.PresentHolderMax;

    /// <summary>Something waits to be received.</summary>
    public bool CheckReceipt() => Values.Any(present => !present.Received);

    protected override long KeyOf(Api.CommonPresentBoxResultData record) => record.uid;

    protected override PresentData Make(Api.CommonPresentBoxResultData record) => new(record);
}

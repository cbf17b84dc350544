using Network;

/// <summary>A stack of brewed sake, which summons spend.</summary>
public sealed class SakeData : StackData, IUpdated<Api.CommonSakeResultData>
{
    public SakeData(Api.CommonSakeResultData record)
    {
        UID = record.uid;
        SakeId = record.sid;
        Quantity = record.qty;
        IsNew = record.isnew;
    }

    public int SakeId { get; set; }

    public void SetData(Api.CommonSakeResultData record)
    {
        Quantity = record.qty;
        IsNew = record.isnew;
    }

    public MasterSake.Items Mst => MasterData.Sake[SakeId];
    public string Name => Mst.name;

    public override int DispQuantity => Math.Min(Quantity, MasterData.Constants[Id.CONSTANTS.MAX_MATERIAL_COUNT]);
}

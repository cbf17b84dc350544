using Network;

/// <summary>A stack of materials.</summary>
public sealed class MaterialData : StackData, IUpdated<Api.CommonMaterialResultData>
{
    public MaterialData(Api.CommonMaterialResultData record)
    {
        UID = record.uid;
        MaterialId = record.mid;
        Quantity = record.qty;
        IsNew = record.isnew;
    }

    public MaterialData(MaterialData other)
    {
        UID = other.UID;
        MaterialId = other.MaterialId;
        Quantity = other.Quantity;
        IsNew = other.IsNew;
    }

    public int MaterialId { get; set; }

    public void SetData(Api.CommonMaterialResultData record) => Quantity = record.qty;

    public MasterMaterial.Items Mst => MasterData.Material[MaterialId];

    public override int DispQuantity => Math.Min(Quantity, MasterData.Constants[Id.CONSTANTS.MAX_MATERIAL_COUNT]);
}

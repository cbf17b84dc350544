using Network;

/// <summary>A stack of materials.</summary>
public sealed class MaterialData : StackData, IUpdated<Api.CommonMaterialResultData>
{
    public MaterialData(Api.CommonMaterialResultData record) => (UID, MaterialId, Quantity, IsNew) = (record.uid, record.mid, record.qty, record.isnew);

    public MaterialData(MaterialData other) => (UID, MaterialId, Quantity, IsNew) = (other.UID, other.MaterialId, other.Quantity, other.IsNew);

    public int MaterialId { get; set; }

    public void SetData(Api.CommonMaterialResultData record) => Quantity = record.qty;

    public MasterMaterial.Items Mst => MasterData.Material[MaterialId];

    public override int DispQuantity => Math.Min(Quantity, MasterData.Constants[Id.CONSTANTS.MAX_MATERIAL_COUNT]);
}

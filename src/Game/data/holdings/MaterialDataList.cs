using Network;

/// <summary>The materials held.</summary>
public sealed class MaterialDataList()
    : HoldDataList<MaterialData, Api.CommonMaterialResultData>(
        static record => record.uid, static record => new(record))
{
    public MaterialData? GetByMasterId(int material_id) =>
        First(material_id, static (material, id) => material.MaterialId == id);

    /// <summary>Whether one stack has at least that many.</summary>
    public bool CheckHave(int material_id, int count) =>
        First((material_id, count), static (material, need) => material.MaterialId == need.material_id
            && material.Quantity >= need.count) != null;

    /// <summary>All of them, not capped.</summary>
    public int GetQuantity(int material_id) => GetByMasterId(material_id)?.Quantity ?? 0;

    protected override void Applied(Api.CommonMaterialResultData record) =>
        UserData.Library.AddData((int)Id.ITEM_TYPES.MATERIAL, record.mid);
}

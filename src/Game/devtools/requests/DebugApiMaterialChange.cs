/*
 * Sends a material id and a quantity to debug_material/material_change and gets that one material
 * back; neither value is checked here, so zero or negative numbers go out unchanged.
 */
namespace Network;

/// <summary>Changes the quantity of one material kind.</summary>
public sealed class DebugApiMaterialChange : DebugApi<DebugApiMaterialChange.ResultData>
{
    public const string method = "debug_material/material_change";

    public DebugApiMaterialChange(int materialId, int quantity)
        : base(method, new SendData { material_id = materialId, quantity = quantity }) { }

    [WireRecord]
    public sealed class SendData
    {
        public int material_id;
        public int quantity;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonMaterialResultData material; }
}

/*
 * Sends one quantity, with no material id, to debug_material/all_material_change; the reply type
 * carries the materials as an array, unlike the single one of DebugApiMaterialChange.
 */
namespace Network;

/// <summary>Changes the quantity of every material kind.</summary>
public sealed class DebugApiAllMaterialChange : DebugApi<DebugApiAllMaterialChange.ResultData>
{
    public const string method = "debug_material/all_material_change";

    public DebugApiAllMaterialChange(int quantity) : base(method, new SendData { quantity = quantity }) { }

    [WireRecord] public sealed class SendData { public int quantity; }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonMaterialResultData[] materials; }
}

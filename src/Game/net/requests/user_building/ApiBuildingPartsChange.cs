namespace Network;

/// <summary>Sets a part into a slot of a building.</summary>
public sealed class ApiBuildingPartsChange : Api<ApiBuildingPartsChange.ResultData>
{
    public const string method = "user_building/parts_change";

    public ApiBuildingPartsChange(long buildingUid, int slot, int partsId)
        : base(method, new SendData { building_uid = buildingUid, slot = slot, parts_id = partsId }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long building_uid;
        public int slot; // 0 to 4
        public int parts_id; // -1 empties the slot
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonBuildingPartsResultData part;
        public int[]? combo; // sake tags
    }
}

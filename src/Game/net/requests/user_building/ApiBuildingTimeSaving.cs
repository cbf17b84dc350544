namespace Network;

/// <summary>Finishes a batch at once for an item or premium currency.</summary>
public sealed class ApiBuildingTimeSaving : Api<ApiBuildingTimeSaving.ResultData>
{
    public const string method = "user_building/time_saving";

    public ApiBuildingTimeSaving(long buildingUid, long itemUid, int num)
        : base(method, new SendData { building_uid = buildingUid, item_uid = itemUid, num = num }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long building_uid;
        public long item_uid; // 0 pays with premium currency
        public int num; // index of the batch
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public CommonReceiveResultData? rewards;
        public CommonCurrencyResultData? currency; // null when none was spent
        public CommonItemResultData? item; // null when none was spent
        public CommonWorkingBuildingResultData[] workings; // every batch left in the building
    }
}

namespace Network;

/// <summary>Starts brewing during the tutorial; the server sets the number of batches.</summary>
public sealed class ApiTutorialBuildingWorkStart : Api<ApiTutorialBuildingWorkStart.ResultData>
{
    public const string method = "tutorial/tutorial_work_start";

    public ApiTutorialBuildingWorkStart(long buildingUid, long[] materialUids)
        : base(method, new SendData { building_uid = buildingUid, material_uids = materialUids }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long building_uid;
        public long[] material_uids; // one for each material slot, -1 for none
    }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public bool success;
        public CommonWorkingBuildingResultData[] workings;
    }
}

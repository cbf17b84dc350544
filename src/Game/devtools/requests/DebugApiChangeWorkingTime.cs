/*
 * Sends a building's long uid with second and num to debug_working/change_working_time. The work
 * is addressed through its building, and the reply type holds an array of workings, though the
 * request names a single building.
 */
namespace Network;

/// <summary>Changes the time of a running brewing work.</summary>
public sealed class DebugApiChangeWorkingTime : DebugApi<DebugApiChangeWorkingTime.ResultData>
{
    public const string method = "debug_working/change_working_time";

    public DebugApiChangeWorkingTime(long buildingUid, int second, int num)
        : base(method, new SendData { building_uid = buildingUid, second = second, num = num }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long building_uid;
        public int second;
        public int num;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonWorkingBuildingResultData[] workings; }
}

/*
 * Sends a building, its materials and a count to user_building/work_start and returns batches.
 */
namespace Network;

/// <summary>Starts brewing.</summary>
public sealed class ApiBuildingWorkStart : Api<ApiBuildingWorkStart.ResultData>
{
    public const string method = "user_building/work_start";

    public ApiBuildingWorkStart(long buildingUid, long[] materialUids, int count)
        : base(method, new SendData { building_uid = buildingUid, material_uids = materialUids, count = count }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long building_uid;
        /// <summary>
        /// Position decides the slot, so keep the gaps: { 12, -1, 30 } fills the first and third
        /// slots and leaves the second empty.
        /// </summary>
        public long[] material_uids; // one for each material slot, -1 for none
        public int count;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonWorkingBuildingResultData[] workings; }
}

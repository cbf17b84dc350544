/*
 * Sends a building uid and a batch index to user_building/receive; both are needed to name a
 * batch. The reply holds only the rewards, which can be null, and no list of remaining batches.
 */
namespace Network;

/// <summary>Collects a finished batch.</summary>
public sealed class ApiBuildingWorkReceive : Api<ApiBuildingWorkReceive.ResultData>
{
    public const string method = "user_building/receive";

    public ApiBuildingWorkReceive(long buildingUid, int num)
        : base(method, new SendData { building_uid = buildingUid, num = num }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long building_uid;
        public int num; // index of the batch
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonReceiveResultData? rewards; }
}

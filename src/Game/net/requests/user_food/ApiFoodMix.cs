/*
 * Sends the uid of the food to keep apart from the uids of those to fuse into it; the reply
 * returns a single food record.
 */
namespace Network;

/// <summary>Fuses foods into another one, which gains their experience.</summary>
public sealed class ApiFoodMix : Api<ApiFoodMix.ResultData>
{
    public const string method = "user_food/mix";

    public ApiFoodMix(long baseUid, long[] foodUids)
        : base(method, new SendData { base_uid = baseUid, food_uids = foodUids }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long base_uid;
        public long[] food_uids;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonFoodResultData food; }
}

namespace Network;

/// <summary>Fuses stacks of arms into another one.</summary>
/// <remarks>Part of the protocol; the game's own screens don't send it.</remarks>
public sealed class ApiArmMix : Api<ApiArmMix.ResultData>
{
    public const string method = "user_arms/mix";

    public ApiArmMix(long baseArmUid, long[] materialArmUids)
        : base(method, new SendData { base_arm_uid = baseArmUid, material_arm_uids = materialArmUids }) { }

    [WireRecord]
    public sealed class SendData
    {
        public long base_arm_uid;
        public long[] material_arm_uids;
    }

    [WireRecord] public sealed class ResultData : ResultBodyBase { public CommonArmResultData arm; }
}
